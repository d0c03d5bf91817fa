#pragma once

#include <vector>

#include "game/Animation/Character/CharAnimations.h"
#include "game/HubArea/Chars/States/IState.h"

namespace HubArea {

class CharControllerBase;

/// The pet is proud of how it looks now: it has just been born of a merge, or it comes back in new clothes.
class ShowOffState : public IState {
public:
    /// Plays one of the animations after a delay. The flag of the pet then tells that it is done.
    ShowOffState(CharControllerBase& character, float delay,
                 std::vector<Animation::CharAnimations> animations, bool& isDone)
        : character(character), delay(delay), animations(std::move(animations)), isDone(isDone) {}

    void Enter() override;
    void Execute() override;

private:
    CharControllerBase& character;
    const float delay;
    const std::vector<Animation::CharAnimations> animations;
    bool& isDone;
    bool isPlaying = false;
    float timeLeft = 0;  // of the delay, then of the animation
};

}  // namespace HubArea
