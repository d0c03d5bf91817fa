#pragma once

#include "game/HubArea/ClawRewards/RewardServices.h"
#include "game/HubArea/Decorations/HubDecorationsManager.h"
#include "game/HubArea/Grid/GridSystem.h"
#include "game/HubArea/View/CameraMove.h"
#include "game/HubArea/View/WorldFade.h"
#include "game/Sound/Data/Soundtracks.h"

namespace HubArea {
class PombitsManager;
}

namespace HubArea::Sequences {

/// The parts of the hub that its sequences work with. The hub manager fills it in.
struct SequenceServices {
    ClawRewards::RewardServices rewards;
    PombitsManager& pombitsManager;
    Decorations::HubDecorationsManager& decorationsManager;
    Effects::HubAreaEffectManager& fxManager;
    CameraMove& camera;
    WorldFade& worldFade;
    GridSystem& gridSystem;
    engine::AssetRef<Sound::HubSoundtrackData> soundtrackData;
    float positionX;  // where the camera stands meanwhile
};

}  // namespace HubArea::Sequences
