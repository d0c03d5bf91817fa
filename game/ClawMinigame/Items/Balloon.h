#pragma once

#include "game/ClawMinigame/Items/ItemBase.h"

namespace ClawMinigame {

/// Saved levels hold these names.
enum class BalloonTypes { Yellow, Pink, WaterBalloon, PinkSlime, GreenSlime, BlueSlime };
ENUM_NAMES(BalloonTypes, Yellow, Pink, WaterBalloon, PinkSlime, GreenSlime, BlueSlime)

/// A balloon in the claw machine. Bursts at a claw's touch and throws the things around it about. The shooter
/// shoots with it.
class Balloon : public ItemBase {
public:
    std::string Key() const override { return engine::NameOf(balloonType); }
    Effects::EffectType EffectOnCollision() const override;

    /// It grows, or shrinks, to this size.
    void AnimateScale(float targetScale);
    /// It leaves the horn as small as a pea and is blown up on its way. Only its picture is: it hits no more.
    void Inflate();

    FIELDS(Balloon, ItemBase, balloonType)

private:
    BalloonTypes balloonType{};
};

}  // namespace ClawMinigame
