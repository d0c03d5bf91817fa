#pragma once

#include <optional>

#include "engine/objects/Transform.h"
#include "game/ClawMinigame/Obstacles/ObstacleType.h"
#include "game/Effects/EffectType.h"
#include "game/Enums/ClawType.h"
#include "game/Sound/Data/ClawGameSound.h"

namespace ClawMinigame {

using Enums::ClawType;

/// Something in the machine that hides or holds prizes until claws have broken it, stage by stage. The
/// obstacles manager tells it when it is hit.
class ObstacleBase : public engine::Component {
public:
    virtual ObstacleType Type() const = 0;
    virtual std::optional<Effects::EffectType> EffectOnCollision() const = 0;
    virtual std::optional<Sound::ClawGameSound> SoundOnCollision() const = 0;
    virtual int TotalStages() const = 0;
    virtual void HandleCollisionWithClaw(ClawType claw) = 0;

    void Init(int stage) {
        currentStage = std::clamp(stage, 0, std::max(0, TotalStages() - 1));
        PlaySpawnAnimation();
    }

    std::string Key() const { return engine::NameOf(Type()); }
    /// How many stages are broken.
    int CurrentStage() const { return currentStage; }
    bool HasReachedFinalStage() const { return currentStage >= TotalStages(); }
    /// Once it is not, its manager takes it away.
    bool IsActive() const { return isActive; }

    FIELDS(ObstacleBase, engine::Component)

protected:
    virtual void PlaySpawnAnimation() = 0;

    int currentStage = 0;
    bool isActive = true;
};

}  // namespace ClawMinigame
