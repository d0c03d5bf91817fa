/*
 * Changes the fields of a single spot in memory; writing them is left to the owner of the list.
 * The spot type set last decides whether the timer setters have an effect.
 */
#include "game/SavedData/CapsuleSpotData.h"

#include <algorithm>

namespace SavedData {

float CapsuleSpotData::SecondsLeft(const engine::DateTime& now) const {
    const double left = engine::SecondsBetween(now, timerEnd);
    // The skipped time comes off after the limit at 0: 90 seconds to go with 30 skipped gives 60,
    // and a timer long over with 30 skipped gives -30.
    return static_cast<float>(std::max(left, 0.0)) - static_cast<float>(skippedSeconds);
}

void CapsuleSpotData::SetPombitType(PombitType type, int stage) {
    spotType = CapsuleSpotType::Character;
    capsuleType = type;
    capsuleStage = stage;
}

void CapsuleSpotData::SetClothingType(ClothingCapsuleType newCapsuleType, ClothType newClothType, int stage) {
    spotType = CapsuleSpotType::Clothing;
    clothingCapsuleType = newCapsuleType;
    clothType = newClothType;
    capsuleStage = stage;
}

void CapsuleSpotData::SetTimerTimes(const engine::DateTime& start, const engine::DateTime& end, int skipped) {
    if (spotType == CapsuleSpotType::Character) {
        timerStart = start;
        timerEnd = end;
        skippedSeconds = skipped;
    }
}

void CapsuleSpotData::SetSkippedTime(int seconds) {
    if (spotType == CapsuleSpotType::Character) {
        skippedSeconds = seconds;
    }
}

void CapsuleSpotData::Clear() {
    // Only these three fields are reset; the old timer stays until SetTimerTimes replaces it.
    spotType = CapsuleSpotType::Character;
    capsuleSpotState = CapsuleSpotState::Empty;
    capsuleStage = -1;
}

}  // namespace SavedData
