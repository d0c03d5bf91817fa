#pragma once

#include "engine/effects/ParticleSystem.h"
#include "engine/skeleton/SkeletonRenderer.h"
#include "game/HubArea/Toys/ToyStatesManagerBase.h"
#include "game/Sound/Data/JapanToySound.h"

namespace HubArea::Toys {

/// Two drums. A grown pet stands behind them with glow sticks, and mostly poses until somebody charges
/// them. A young one is the stick.
class TaikoDrums : public ToyStatesManagerBase {
public:
    FIELDS(TaikoDrums, ToyStatesManagerBase, soundPack, leftDrum, rightDrum, leftDrumImpactParticle,
           rightDrumImpactParticle, jumpFromGroundPath, jumpBetweenDrumsPath, jumpBetweenDrumsReversePath)

private:
    enum class BlobPosition { LeftDrum, RightDrum, Ground };

    engine::Wait PlayState() override;
    void OnInteractionStarted(CharControllerBase& pet) override;
    void OnInteractionEnded(CharControllerBase& pet) override;
    void OnInteractionInterrupted() override;
    void OnInteractionResumed() override;

    void Begin(CharControllerBase& pet);
    void End(CharControllerBase& pet);

    engine::Wait Drum(CharControllerBase& pet);
    engine::Wait Pose(CharControllerBase& pet);

    engine::Wait JumpFromGround(CharControllerBase& pet);
    engine::Wait JumpToOtherDrum(CharControllerBase& pet);
    engine::Wait JumpOnSameDrum(CharControllerBase& pet);
    void OnDrumReached(bool isLeft);

    void Hit(bool isLeft, bool isStrong);
    void UpdateDrumLayer();
    void StopDrumLayer();

    engine::AssetRef<Sound::JapanToysSoundsPackData> soundPack;
    engine::Ref<engine::SkeletonRenderer> leftDrum;
    engine::Ref<engine::SkeletonRenderer> rightDrum;
    engine::Ref<engine::ParticleSystem> leftDrumImpactParticle;
    engine::Ref<engine::ParticleSystem> rightDrumImpactParticle;
    engine::Ref<engine::Transform> jumpFromGroundPath;           // to the right drum
    engine::Ref<engine::Transform> jumpBetweenDrumsPath;         // from the right drum to the left one
    engine::Ref<engine::Transform> jumpBetweenDrumsReversePath;  // and back

    BlobPosition blobPosition = BlobPosition::Ground;
    engine::Tween flight;       // of a young pet from one drum to the other
    engine::Tween sameDrumHit;  // of a young pet that comes down again where it was
    int playingLayer = 0;       // 1 to 3; 0 while the drums are silent
};

}  // namespace HubArea::Toys
