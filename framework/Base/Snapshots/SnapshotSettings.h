#pragma once

#include <string>
#include <vector>

#include "engine/files/Settings.h"

namespace Varnholt {

/// The section "snapshots" of the settings.
struct SnapshotSettings {
    std::string endpoint;               // of the studio's service; empty: no request
    std::vector<std::string> excluded;  // further names that no snapshot holds

    FIELDS(SnapshotSettings, engine::NoBase, endpoint, excluded)

    static const SnapshotSettings& Get() {
        static const auto settings = engine::Settings::Read<SnapshotSettings>("snapshots");
        return settings;
    }
};

}  // namespace Varnholt
