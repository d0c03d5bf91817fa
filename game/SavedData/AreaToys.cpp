/*
 * Loads the unlocked toys of one area and writes the full list back at each unlock.
 */
#include "game/SavedData/AreaToys.h"

#include "game/Enums/ToyType.h"
#include "game/SavedData/SavedRecords.h"

#include <algorithm>

namespace SavedData {

namespace {

constexpr const char* TOYS = "Toys";

}  // namespace

AreaToys::AreaToys(HubAreaType area)
    : DataManagerBase(area), toys(GetFromPropertyJson<std::vector<ToyType>>(GetSaveKey(TOYS))) {}

void AreaToys::UnlockToy(ToyType toy) {
    // A toy unlocked again keeps its first place and is not listed twice.
    if (std::ranges::find(toys, toy) == toys.end()) {
        toys.push_back(toy);
    }
    SetAsPropertyJson(GetSaveKey(TOYS), toys);
}

}  // namespace SavedData
