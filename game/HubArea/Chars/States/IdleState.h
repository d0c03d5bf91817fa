#pragma once

#include "game/HubArea/Chars/States/IState.h"

namespace HubArea {

class CharControllerBase;

/// The pet stands about, now and then scratches itself or thinks of something, and in the end walks on.
class IdleState : public IState {
public:
    explicit IdleState(CharControllerBase& character) : character(character) {}

    void Enter() override;
    void Execute() override;
    void Exit() override;

private:
    void PlayIdleAnimation();
    void TryThink();
    void OnIdleEnd();

    static constexpr float THINK_COOLDOWN = 5;

    CharControllerBase& character;
    float idleTimer = 0;
    float thinkTimer = THINK_COOLDOWN;  // until it may think again
    int walkSkips = 0;
};

}  // namespace HubArea
