#pragma once

#include "game/HubArea/Chars/States/IState.h"

namespace HubArea {

class CharControllerBase;

/// The pet plays in a toy or sits on a seat, which moves it. Once the battery is full it leaves after a
/// while.
class InToyState : public IState {
public:
    explicit InToyState(CharControllerBase& character) : character(character) {}

    void Enter() override;
    void Execute() override;
    void Exit() override;

private:
    void DrawTimeInToy();

    CharControllerBase& character;
    bool readyToLeave = false;
    float timeInToy = 0;  // until it leaves
};

}  // namespace HubArea
