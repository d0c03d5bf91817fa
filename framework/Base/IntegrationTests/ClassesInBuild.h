#pragma once

#include <string>

/// Which classes of the packages, and of the partners' libraries that they wrap, this build holds. The
/// self-tests ask; the packages name theirs before the first scene.
namespace Varnholt::ClassesInBuild {

/// A class that is there only together with a partner's library brings the question for that.
void Add(
    const std::string& name, bool (*isThere)() = [] { return true; });
bool Has(const std::string& name);

}  // namespace Varnholt::ClassesInBuild
