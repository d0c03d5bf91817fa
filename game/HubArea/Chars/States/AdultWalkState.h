/*
 * Fills in the steps that WalkState leaves open by passing them to its helpers for steady
 * movement, adding only the choice of pace.
 */
#pragma once

#include "game/HubArea/Chars/States/WalkState.h"

namespace HubArea {

/// A grown pet walks steadily.
class AdultWalkState : public WalkState {
public:
    using WalkState::WalkState;

private:
    void OnWalkStart() override { StartPart(true); }
    void OnWalk() override { MoveSteadily(); }
    bool IsWalkPartEnded() const override { return IsSteadyPartEnded(); }
    void OnWalkPartEnd() override;

    void StartPart(bool isFirst);
};

}  // namespace HubArea
