#pragma once

#include "game/HubArea/Chars/States/IState.h"

namespace HubArea {

class CharControllerBase;

/// The pet hangs from a finger, which moves it.
class DragState : public IState {
public:
    explicit DragState(CharControllerBase& character) : character(character) {}

    void Enter() override;
    void Exit() override;

private:
    void ShowAboveOthers(bool isAbove);
    void OnMergeOverlapStart(bool isDragged);
    void OnMergeOverlapEnd(bool isDragged);

    CharControllerBase& character;
};

}  // namespace HubArea
