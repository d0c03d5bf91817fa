#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/Shared/Data/CharactersData.h"
#include "game/Shared/Data/MergeProgressDataManager.h"

namespace Shared {

/// The characters of one area, in the version that this player's balance test asks for.
struct CharsDataWrapper {
    std::string name;
    HubAreaType hubType{};
    engine::AssetRef<CharactersData> defaultData;
    std::vector<engine::AssetRef<CharactersData>> balanceData;

    FIELDS(CharsDataWrapper, engine::NoBase, name, hubType, defaultData, balanceData)
};

/// Every area's characters and how far the player has come with them.
class CharsProgressionDataHolder : public engine::DataAsset {
public:
    /// The version is chosen once, at the first call: the open area holds on to what it was given.
    const engine::OrderedMap<HubAreaType, engine::AssetRef<CharactersData>>& CharactersDataMap();
    MergeProgressDataManager& MergeProgression(HubAreaType area);

    FIELDS(CharsProgressionDataHolder, engine::DataAsset, charactersData)

private:
    std::vector<CharsDataWrapper> charactersData;
    engine::OrderedMap<HubAreaType, engine::AssetRef<CharactersData>> charactersDataMap;
    engine::OrderedMap<HubAreaType, std::shared_ptr<MergeProgressDataManager>> mergeProgressionMap;
};

}  // namespace Shared
