/*
 * Moves a grown pet along its path part by part, choosing the pace anew for each part, with factor
 * 2 for running.
 */
#include "game/HubArea/Chars/States/AdultWalkState.h"

#include "game/HubArea/Chars/CharControllerBase.h"

namespace HubArea {

void AdultWalkState::OnWalkPartEnd() {
    GoToNextPart();
    StartPart(false);
}

void AdultWalkState::StartPart(bool isFirst) {
    constexpr float RUN_FACTOR = 2;
    StartSteadyPart(character.CurrentWalkType() == WalkType::Run ? RUN_FACTOR : 1, isFirst);
}

}  // namespace HubArea
