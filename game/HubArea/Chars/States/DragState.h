#pragma once

#include "game/HubArea/Chars/States/IState.h"

namespace HubArea {

class CharControllerBase;

/// The pet hangs from a finger, which moves it, and swings to and fro with it. Up there it finds something to
/// do, and something else each time.
class DragState : public IState {
public:
    explicit DragState(CharControllerBase& character) : character(character) {}

    void Enter() override;
    void Execute() override;
    void Exit() override;

private:
    /// About its middle, where the finger is.
    void Tilt(float degrees);
    void ShowAboveOthers(bool isAbove);
    void Dangle();
    /// What fun a quick finger is!
    void Cheer();
    void OnMergeOverlapStart(bool isDragged);
    void OnMergeOverlapEnd(bool isDragged);

    CharControllerBase& character;
    float untilNextTrick = 0;
    float lastX = 0;
    float tilt = 0;       // in degrees, positive to the left
    float tiltSpeed = 0;  // in degrees a second
};

}  // namespace HubArea
