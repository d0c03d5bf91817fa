#pragma once

#include "game/HubArea/Chars/States/IState.h"
#include "game/Sound/CustomizableSound.h"

namespace HubArea {

class CharControllerBase;

/// The pet eats what it has in its hands, and loves it.
class EatState : public IState {
public:
    explicit EatState(CharControllerBase& character) : character(character) {}

    void Enter() override;
    void Execute() override;
    void Exit() override;

private:
    CharControllerBase& character;
    float timeLeft = 0;
    Sound::CustomizableSound eatSound;
};

}  // namespace HubArea
