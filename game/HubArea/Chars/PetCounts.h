#pragma once

#include "game/SavedData/CharsSavedDataManagerBase.h"

namespace HubArea {

/// Pets of all kinds together.
inline int CountAll(const SavedData::PombitCounts& counts) {
    int sum = 0;
    for (const auto& [kind, count] : counts) {
        sum += count;
    }
    return sum;
}

/// Kinds of which there is at least one pet.
inline int CountKinds(const SavedData::PombitCounts& counts) {
    return static_cast<int>(std::ranges::count_if(counts, [](const auto& each) { return each.second > 0; }));
}

}  // namespace HubArea
