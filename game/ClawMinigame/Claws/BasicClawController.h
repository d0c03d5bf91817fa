#pragma once

#include "engine/effects/ParticleSystem.h"
#include "engine/effects/Streak.h"
#include "game/ClawMinigame/Claws/ClawControllerBase.h"
#include "game/ClawMinigame/Claws/LivelyClawAnimator.h"
#include "game/ClawMinigame/Items/Capsules.h"
#include "game/Shared/Data/ClawSkinData.h"

namespace ClawMinigame {

/// The claw that everybody begins with, in the look of the area. Its turns are the energy of the battery.
class BasicClawController : public ClawControllerBase {
public:
    void Init(const GameConfig& config, engine::Camera& camera, engine::Transform& itemsContainer,
              Bounds positionBounds, engine::AssetRef<Sound::ClawSoundsPackData> soundsPack) override;

    void SetSkin(const Shared::ClawSkinData& skin) { look->SetSkin(skin.pipeSprite, skin.clawSprites); }
    /// A rainbow follows the claw when it drives.
    void ToggleTrail(bool isOn) { rainbowTrail->Owner().SetActive(isOn); }

    bool TryGrab(engine::Ref<engine::Transform> target) override;
    void UpdateManually() override;

    /// Goes to sleep, and then away.
    void PlayExhaustedAnimation();

    FIELDS(BasicClawController, ClawControllerBase, look, rainbowTrail, trailParticles)

private:
    void CollectDetectedItems() override;
    struct MissedCapsule {
        CapsuleBase* capsule = nullptr;
        float depth = 0;  // how far below the surface of the heap
    };
    /// The one that lies in sight right below it, if it brings no other. When it brings nothing at all, the
    /// nearest one, however deep.
    MissedCapsule FindMissedCapsule() const;
    void UpdateTrail(bool isHidden, float distance);

    engine::Ref<LivelyClawAnimator> look;  // the base's animator, by its own class
    engine::Ref<engine::Streak> rainbowTrail;
    engine::Ref<engine::ParticleSystem> trailParticles;

    Enums::Directions lastDirection{};
    engine::Vec3 lastPosition{0};
};

}  // namespace ClawMinigame
