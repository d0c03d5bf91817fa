#include "framework/Base/Console/PackageVersion.h"

#include <fmt/format.h>

namespace Varnholt {

namespace {

std::vector<std::vector<PackageVersion>>& Groups() {
    static std::vector<std::vector<PackageVersion>> groups;
    return groups;
}

}  // namespace

std::string PackageVersion::ToText() const {
    const std::string released =
        date ? fmt::format("{} {:02}, {}", date->MonthName(), date->Day(), date->Year()) : "";
    return fmt::format("{}: {} {}", name, version, released);
}

void AddVersions(const std::vector<PackageVersion>& versions) {
    Groups().push_back(versions);
}

const std::vector<std::vector<PackageVersion>>& AllVersions() {
    return Groups();
}

}  // namespace Varnholt
