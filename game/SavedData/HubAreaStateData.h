#pragma once

#include <vector>

#include "engine/base/Fields.h"
#include "game/Enums/HubAreaType.h"

namespace SavedData {

struct HubAreaStateData {
    Enums::HubAreaType areaType{};
    bool isUnlocked = false;
    bool isCompleted = false;

    FIELDS(HubAreaStateData, engine::NoBase, areaType, isUnlocked, isCompleted)
};

/// At most one entry for each area, in the order in which they were first asked for.
struct HubAreaStateDataCollection {
    std::vector<HubAreaStateData> list;

    FIELDS(HubAreaStateDataCollection, engine::NoBase, list)
};

}  // namespace SavedData
