/*
 * Brings the cloud's layers in and takes them away as claws hit it. currentStage counts the layers
 * already gone, so it is also the index of the next one to hide, and both the spawn animation and
 * the collision start from it.
 */
#include "game/ClawMinigame/Obstacles/SmokeObstacle.h"

#include "engine/tweens/Swings.h"

namespace ClawMinigame {

void SmokeObstacle::PlaySpawnAnimation() {
    constexpr float TIME = 0.45f;
    constexpr float INITIAL_DELAY = 0.05f;
    constexpr float DELAY = 0.15f;  // from one layer to the next
    for (int i = 0; i < TotalStages(); ++i) {
        engine::Transform& layer = smokeFX[static_cast<size_t>(i)]->GetTransform();
        layer.SetScale(0);
        if (i >= currentStage) {
            // The last layer comes first: with three layers, layer 2 waits 0.2 s, layer 1 0.35 s
            // and layer 0 0.5 s.
            layer.TweenScale(1, TIME)
                .SetEase(engine::Ease::OutBack)
                .SetDelay(static_cast<float>(TotalStages() - i) * DELAY + INITIAL_DELAY);
        }
    }
    GetTransform().SetScale(0);
    GetTransform().TweenScale(1, TIME);
}

void SmokeObstacle::HandleCollisionWithClaw(ClawType claw) {
    const int last = claw == ClawType::BasicClaw ? currentStage + 1 : TotalStages();
    while (currentStage < std::min(last, TotalStages())) {
        HideLayer(currentStage++);
    }
}

void SmokeObstacle::HideLayer(int layer) {
    constexpr engine::Vec3 PUNCH{-0.15f, 0.15f, 0};
    constexpr engine::Swing SWING{.vibrato = 7, .elasticity = 0.75f};
    constexpr float TIME = 0.25f;
    GetTransform().KillTweens();
    // A killed tween can leave the cloud half grown, and the punch has to swing around full size.
    GetTransform().SetScale(1);
    engine::PunchScale(GetTransform(), PUNCH, TIME, SWING).OnComplete(this, [this] {
        isActive = !HasReachedFinalStage();
    });
    engine::Transform& smoke = smokeFX[static_cast<size_t>(layer)]->GetTransform();
    smoke.KillTweens();
    smoke.TweenScale(0, TIME).SetEase(engine::Ease::InBack);
}

}  // namespace ClawMinigame
