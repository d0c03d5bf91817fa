#pragma once

#include "game/HubArea/Chars/States/IState.h"

namespace HubArea {

class CharControllerBase;

/// The pet falls from the finger back to the floor.
class ReturnFromDragState : public IState {
public:
    explicit ReturnFromDragState(CharControllerBase& character) : character(character) {}

    void Enter() override;
    void Execute() override;
    void Exit() override;

private:
    void Land();

    CharControllerBase& character;
    float startHeight = 0;
    float fallDuration = 0;
    float fallTime = 0;
};

}  // namespace HubArea
