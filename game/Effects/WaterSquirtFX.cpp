/*
 * Plays the jet's skeleton animations by the names of the enumerators, which therefore have to
 * match, and ends them by mixing into an empty one.
 */
#include "game/Effects/WaterSquirtFX.h"

namespace Effects {

engine::TrackEntryPtr WaterSquirtFX::PlayAnimation(WaterSquirtAnimation animation, bool isLooping,
                                                   int sortingOrder) {
    skeletonAnimation->sortingOrder = sortingOrder;
    return skeletonAnimation->Play(engine::NameOf(animation), isLooping);
}

void WaterSquirtFX::PlayEmptyAnimation(float mixDuration) {
    skeletonAnimation->Animations().SetEmpty(0, mixDuration);
}

}  // namespace Effects
