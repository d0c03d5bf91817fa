#pragma once

namespace Varnholt {

/// Lists the versions of all packages, and of the partners' libraries that they were made for, for testers.
/// A library stands there whether or not this build has it; the self-tests tell that.
void RegisterVersions();

}  // namespace Varnholt
