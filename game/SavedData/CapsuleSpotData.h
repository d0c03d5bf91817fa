#pragma once

#include <vector>

#include "engine/base/DateTime.h"
#include "engine/base/Fields.h"
#include "game/Enums/CapsuleSpotState.h"
#include "game/Enums/CapsuleSpotType.h"
#include "game/Enums/ClothingCapsuleType.h"
#include "game/Enums/EnumsFwd.h"

namespace SavedData {

using namespace Enums;

struct CapsuleSpotDataBase {
    CapsuleSpotType spotType{};
    CapsuleSpotState capsuleSpotState{};
    int capsuleStage = 0;  // how far its opening has come; -1 after the spot was cleared

    FIELDS(CapsuleSpotDataBase, engine::NoBase, spotType, capsuleSpotState, capsuleStage)
};

/// A place in the house where a capsule hatches. What it held before stays in the fields of the other sort.
struct CapsuleSpotData : CapsuleSpotDataBase {
    PombitType capsuleType{};
    ClothingCapsuleType clothingCapsuleType{};
    ClothType clothType{};
    engine::DateTime timerStart;
    engine::DateTime timerEnd;
    int skippedSeconds = 0;

    /// What is left of the hatching; below 0 when more was skipped.
    float SecondsLeft(const engine::DateTime& now) const;

    void SetPombitType(PombitType type, int stage);
    void SetClothingType(ClothingCapsuleType newCapsuleType, ClothType newClothType, int stage);
    /// Clothes hatch at once: on a clothing spot both do nothing.
    void SetTimerTimes(const engine::DateTime& start, const engine::DateTime& end, int skipped);
    void SetSkippedTime(int seconds);
    void Clear();

    FIELDS(CapsuleSpotData, CapsuleSpotDataBase, capsuleType, clothingCapsuleType, clothType, timerStart,
           timerEnd, skippedSeconds)
};

struct CapsulesSpotData {
    std::vector<CapsuleSpotData> capsuleSpots;  // the place in the list is the spot's id

    FIELDS(CapsulesSpotData, engine::NoBase, capsuleSpots)
};

}  // namespace SavedData
