#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/DateTime.h"

namespace Varnholt {

/// Which version of a package, or of a partner's library, this build was made for.
struct PackageVersion {
    std::string name;
    std::string version;
    std::optional<engine::DateTime> date;  // of its release

    /// "Varnholt Base: 2.1.92 October 15, 2025".
    std::string ToText() const;
    /// For people: "IronSourceMediation" reads "Iron Source Mediation Package".
    std::string ReadableName() const;
};

/// Lists a package's versions in the console's "Versions" tab. At any time: what comes before the console is
/// kept for it.
void AddVersions(const std::vector<PackageVersion>& versions);
/// Everything that was listed so far, a group for each call.
const std::vector<std::vector<PackageVersion>>& AllVersions();

}  // namespace Varnholt
