#pragma once

#include <optional>
#include <string>

#include "engine/base/Fields.h"

namespace Varnholt {

/// The campaign that led the player to the game, from the text that the store passes on to an application
/// that it has installed.
struct InstallRefererData {
    std::string name;    // of the campaign
    std::string medium;  // such as a banner
    std::string source;  // where it was seen

    FIELDS(InstallRefererData, engine::NoBase, name, medium, source)

    /// Reads "utm_source=...&utm_medium=...&utm_campaign=...", in any order. What is missing is empty.
    static InstallRefererData Parse(const std::string& referrer);

    /// The one that an earlier answer has left in the saved data.
    static std::optional<InstallRefererData> FromSavedData();
    void WriteToSavedData() const;
};

}  // namespace Varnholt
