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

private:
    CharControllerBase& character;
    engine::Vec3 startPos{0};
    engine::Vec3 endPos{0};
    float time = 0;
};

}  // namespace HubArea
