#pragma once

#include <array>

#include "engine/tweens/Tween.h"
#include "game/HubArea/Chars/States/HeadStand.h"
#include "game/HubArea/Chars/States/IState.h"

namespace HubArea {

class CharControllerBase;

/// The pet is put somewhere else in a short arc, whatever it did before. On its way it may stand on
/// somebody's head.
class SetPosState : public IState {
public:
    explicit SetPosState(CharControllerBase& character) : character(character), headStand(character) {}

    void Enter() override;
    void Execute() override;
    void Exit() override;

private:
    void Leap();
    void Land();

    CharControllerBase& character;
    HeadStand headStand;
    std::array<engine::Tween, 3> moves;
};

}  // namespace HubArea
