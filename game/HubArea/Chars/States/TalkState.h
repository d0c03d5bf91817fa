#pragma once

#include "game/HubArea/Chars/States/IState.h"

namespace HubArea {

class CharControllerBase;

/// The pet has to do with another one, or blows bubbles. Its intention plays what is seen of it.
class TalkState : public IState {
public:
    explicit TalkState(CharControllerBase& character) : character(character) {}

    void Enter() override;
    void Exit() override;

private:
    void CalmDown();

    CharControllerBase& character;
};

}  // namespace HubArea
