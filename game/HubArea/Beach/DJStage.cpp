/*
 * Turns the mood into looping animations of the booth and the floor. It goes by name, since the
 * numbers differ: Idle is 0 in DJState but 1 for the booth.
 */
#include "game/HubArea/Beach/DJStage.h"

namespace HubArea::Beach {

void HouseSpinePart::Play(DJState mood) {
    using enum DJBoothAnimations;
    animator->PlayAnimation(mood == DJState::Party ? Party : mood == DJState::Active ? Active : Idle, true);
}

void DiscoFloor::Play(DJState mood) {
    using enum DiscoFloorAnimations;
    animator->PlayAnimation(mood == DJState::Party    ? Active02
                            : mood == DJState::Active ? Active01
                                                      : Idle,
                            true);
}

}  // namespace HubArea::Beach
