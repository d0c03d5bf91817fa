/*
 * Builds two things for each area on demand and keeps them: the characters in the variant of the
 * balance test, and the progress that is made from their ordered types.
 */
#include "game/Shared/Data/CharsProgressionDataHolder.h"

#include "game/AbTesting/AbTestingManager.h"

namespace Shared {

const engine::OrderedMap<HubAreaType, engine::AssetRef<CharactersData>>&
CharsProgressionDataHolder::CharactersDataMap() {
    // An empty map means that nothing was chosen yet; once filled, it is returned as it is.
    if (charactersDataMap.IsEmpty()) {
        for (const CharsDataWrapper& each : charactersData) {
            if (charactersDataMap.Contains(each.hubType)) {
                throw std::runtime_error("Two lists of characters are for " + engine::NameOf(each.hubType));
            }
            charactersDataMap.Set(each.hubType, AbTesting::AbTestingManager::GetBalanceTestDataVariant(
                                                    each.defaultData, each.balanceData));
        }
    }
    return charactersDataMap;
}

MergeProgressDataManager& CharsProgressionDataHolder::MergeProgression(HubAreaType area) {
    // A reference into the map, null when the area is asked for the first time, so the assignment
    // below stores the new progress there.
    std::shared_ptr<MergeProgressDataManager>& progress = mergeProgressionMap[area];
    if (!progress) {
        progress =
            std::make_shared<MergeProgressDataManager>(CharactersDataMap().At(area)->CharacterTypes(), area);
    }
    return *progress;
}

}  // namespace Shared
