/*
 * Collects version lists from packages in one static list of groups and formats single entries for
 * display. AddVersions copies its argument in as a new group; AllVersions hands out the list
 * itself, so later additions show through the same reference.
 */
#include "framework/Base/Console/PackageVersion.h"

#include <fmt/format.h>

#include <regex>

namespace Varnholt {

namespace {

std::vector<std::vector<PackageVersion>>& Groups() {
    // Built at the first call, so AddVersions works even while other files' statics are being set
    // up.
    static std::vector<std::vector<PackageVersion>> groups;
    return groups;
}

}  // namespace

std::string PackageVersion::ToText() const {
    const std::string released =
        date ? fmt::format("{} {:02}, {}", date->MonthName(), date->Day(), date->Year()) : "";
    return fmt::format("{}: {} {}", name, version, released);
}

std::string PackageVersion::ReadableName() const {
    const std::string words = std::regex_replace(name, std::regex("[A-Z][a-z]"), " $&");
    // " Iron Source Mediation" gets " Package" at its end. That suffix also guarantees that the
    // search below finds something other than a space, even for an empty name.
    const std::string readable = std::regex_replace(words, std::regex("Package"), "") + " Package";
    return readable.substr(readable.find_first_not_of(' '));
}

void AddVersions(const std::vector<PackageVersion>& versions) {
    Groups().push_back(versions);
}

const std::vector<std::vector<PackageVersion>>& AllVersions() {
    return Groups();
}

}  // namespace Varnholt
