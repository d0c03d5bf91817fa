#pragma once

#include "engine/effects/ParticleSystem.h"
#include "game/ClawMinigame/Obstacles/ObstacleBase.h"

namespace ClawMinigame {

/// A cloud in several layers. The basic claw fans one away in each grab, stronger ones all together.
class SmokeObstacle : public ObstacleBase {
public:
    ObstacleType Type() const override { return ObstacleType::Smoke; }
    std::optional<Effects::EffectType> EffectOnCollision() const override {
        return Effects::EffectType::SmokeBombExplosion;
    }
    std::optional<Sound::ClawGameSound> SoundOnCollision() const override {
        return Sound::ClawGameSound::SmokeBombExplosion;
    }
    int TotalStages() const override { return static_cast<int>(smokeFX.size()); }
    void HandleCollisionWithClaw(ClawType claw) override;

    FIELDS(SmokeObstacle, ObstacleBase, smokeFX)

private:
    void PlaySpawnAnimation() override;
    void HideLayer(int layer);

    std::vector<engine::Ref<engine::ParticleSystem>> smokeFX;  // the first one goes first
};

}  // namespace ClawMinigame
