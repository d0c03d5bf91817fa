#pragma once

#include "engine/base/Maths.h"
#include "game/HubArea/Chars/States/IState.h"

namespace HubArea {

class CharControllerBase;

/// The pet jumps into an object or out of it.
class JumpState : public IState {
public:
    explicit JumpState(CharControllerBase& character) : character(character) {}

    void Enter() override;
    void Execute() override;
    void Exit() override;

protected:
    CharControllerBase& character;
    engine::Vec3 endPos{0};

private:
    engine::Vec3 startPos{0};
    float time = 0;
};

/// Whatever ends the jump, the pet then stands where it was to come down.
class JumpOutOfToyState : public JumpState {
public:
    using JumpState::JumpState;

    void Exit() override;
};

}  // namespace HubArea
