#pragma once

#include <memory>

#include "engine/base/Callback.h"
#include "game/Shared/Data/CharactersData.h"
#include "game/Shared/Data/MergeProgressDataManager.h"
#include "game/Sound/Data/HubSound.h"

namespace Effects {
class HubAreaEffectManager;
}

namespace HubArea {

class CameraMove;
class EnergyAccumulationDataHolder;
class GridSystem;
class MatchSchemeData;
class OccupiableObjectsMediator;
class TalkBubbleData;

/// The hub around its pets. The hub manager hands it to the pet manager.
struct PombitsHub {
    CameraMove& gameCamera;
    GridSystem& gridSystem;
    const Shared::CharactersData& charactersData;
    engine::AssetRef<MatchSchemeData> matchScheme;
    Shared::MergeProgressDataManager& mergeProgressData;
    Effects::HubAreaEffectManager& fxManager;
    engine::AssetRef<EnergyAccumulationDataHolder> energyAccumulationData;
    OccupiableObjectsMediator& occupiableObjectsMediator;
    engine::AssetRef<Sound::HubSoundsPackData> soundsPack;
    engine::AssetRef<TalkBubbleData> talkBubbleData;
    engine::Callback<bool()> canPartyBegin;  // without it there is never a party
};

}  // namespace HubArea
