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
    /// It leaves the horn as small as a pea, loops the loop on the right (1) or left (-1), and is blown up on
    /// its way down. Only its picture does: the balloon itself floats straight on, and hits no more.
    void Whizz(float side);
    /// Where it is seen.
    engine::Vec3 SeenAt() const { return Picture().GetTransform().Position(); }

    FIELDS(Balloon, ItemBase, balloonType)

private:
    BalloonTypes balloonType{};
};

}  // namespace ClawMinigame
