#pragma once

#include <array>

#include "engine/tweens/Tween.h"
#include "game/HubArea/Chars/States/IState.h"

namespace HubArea {

class CharControllerBase;

/// The pet is put somewhere else in a short arc, whatever it did before.
class SetPosState : public IState {
public:
    explicit SetPosState(CharControllerBase& character) : character(character) {}

    void Enter() override;
    void Exit() override;

private:
    void Land();

    CharControllerBase& character;
    std::array<engine::Tween, 3> moves;
};

}  // namespace HubArea
