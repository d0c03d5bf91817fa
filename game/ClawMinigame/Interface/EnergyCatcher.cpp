/*
 * Plays the catching animation on a track above the battery face's others and holds its canvas
 * before the claws until that animation ends.
 */
#include "game/ClawMinigame/Interface/EnergyCatcher.h"

namespace ClawMinigame {

void EnergyCatcher::Catch() {
    constexpr int TRACK = 3;  // above all that the face does in the battery
    constexpr int BEFORE_CLAWS = 15;
    // A second call would remember the raised order as the one to return to.
    if (IsCatching()) {
        return;
    }
    const engine::TrackEntryPtr movement = face->Play("CatchesEnergy", false, TRACK);
    if (!movement) {
        return;
    }
    face->Animations().QueueEmpty(TRACK, 0);
    scene = engine::Tween::Call(this, movement->Length(), [this, behindClaws = canvas->sortingOrder] {
        canvas->sortingOrder = behindClaws;
    });
    canvas->sortingOrder = BEFORE_CLAWS;
}

}  // namespace ClawMinigame
