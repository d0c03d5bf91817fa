#pragma once

#include <string>

#include "engine/skeleton/SkeletonGraphic.h"
#include "game/ClawMinigame/Claws/IClawProperties.h"

namespace ClawMinigame {

/// The pet that drops in beside the basic claw when that brings up something big. Its object is switched off
/// while it is away.
class PombitFigure : public engine::Component {
public:
    void Init();
    /// Comes a while after the beginning of a grab, if there is something to admire by then. Whoever asks is
    /// told when that is decided, either way.
    void TryShow(const IClawProperties& claw, engine::Callback<void()> whenDecided);
    void PlayHappyAnimation();
    /// Keeps to the side of the claw where there is more room.
    void UpdatePosition(float clawX, bool isClawOnTheLeft);

    FIELDS(PombitFigure, engine::Component, graphic, idleAnimation, danceAnimation)

private:
    void Begin();
    void Leave();
    engine::Vec3 FacingScale() const { return {isOnTheLeft ? 1 : -1, 1, 1}; }

    engine::Ref<engine::SkeletonGraphic> graphic;
    std::string idleAnimation;
    std::string danceAnimation;

    const IClawProperties* claw = nullptr;
    bool isOnTheLeft = true;  // the claw
    bool isAnimating = false;
};

}  // namespace ClawMinigame
