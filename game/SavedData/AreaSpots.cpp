/*
 * Holds the capsule spots of one area in memory and writes the whole list back under a single key.
 * Reserve takes a free spot for a capsule on its way; SetCapsuleSpotState or SettleReservedSpots
 * then makes it Occupied, and ClearCapsuleSpot frees it again. SettleTimes fits the timers to the
 * present clock and writes only when one of them had to move.
 */
#include "game/SavedData/AreaSpots.h"

#include "engine/base/Time.h"
#include "game/Enums/ClothType.h"
#include "game/Enums/PombitType.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/SavedRecords.h"
#include "game/Utils/CharDataValidator.h"

namespace SavedData {

namespace {

constexpr const char* CAPSULE_SPOT = "CapsuleSpot";
constexpr float LONG_TIMER_SECONDS = 5;           // what hatches sooner counts as arriving
constexpr double LONGEST_TIMER_SECONDS = 86'400;  // far more than any capsule takes

}  // namespace

AreaSpots::AreaSpots(HubAreaType area, bool isValidated)
    : DataManagerBase(area), data(GetFromPropertyJson<CapsulesSpotData>(GetSaveKey(CAPSULE_SPOT))) {
    for (CapsuleSpotData& spot : data.capsuleSpots) {  // of a damaged save; it could not be opened for years
        spot.capsuleStage = std::max(spot.capsuleStage, -1);
        spot.skippedSeconds = std::max(spot.skippedSeconds, 0);
    }
    // For a validated save the limits above stay in memory until the next change writes the list.
    if (!isValidated) {
        for (CapsuleSpotData& spot : data.capsuleSpots) {
            spot.capsuleType = Utils::GetFixedType(spot.capsuleType);
        }
        Save();
    }
}

bool AreaSpots::AllCapsulesSpotsAreEmpty() const {
    const engine::DateTime now = engine::Time::UtcNow();
    return std::ranges::all_of(CapsuleSpots(), [&](const CapsuleSpotData& spot) {
        switch (spot.capsuleSpotState) {
            case CapsuleSpotState::Reserved:
                return false;
            case CapsuleSpotState::Occupied:
                // With 12 seconds to go and 8 skipped, 4 are left, so the capsule counts as
                // arriving and the answer is false; with 10 left it does not stand in the way.
                return spot.SecondsLeft(now) >= LONG_TIMER_SECONDS;
            default:
                return true;
        }
    });
}

void AreaSpots::AddCapsuleSpot(CapsuleSpotState state) {
    data.capsuleSpots.emplace_back().capsuleSpotState = state;
    Save();
}

void AreaSpots::SetCapsuleSpotState(int spotId, CapsuleSpotState state) {
    // Spot is not reached for Reserved, so an unknown id does not throw in that case.
    if (state != CapsuleSpotState::Reserved) {
        Spot(spotId).capsuleSpotState = state;
        Save();
    }
}

void AreaSpots::ClearCapsuleSpot(int spotId) {
    Spot(spotId).Clear();
    Save();
}

bool AreaSpots::IsFree(int spotId) const {
    // A negative id becomes a huge index and fails the size check, so Reserve answers false where
    // Spot would throw.
    const auto index = static_cast<size_t>(spotId);
    return index < CapsuleSpots().size() && CapsuleSpots()[index].capsuleSpotState == CapsuleSpotState::Empty;
}

bool AreaSpots::Reserve(int spotId, PombitType capsule, int hatchSeconds) {
    if (!IsFree(spotId)) {
        return false;
    }
    const engine::DateTime now = engine::Time::UtcNow();
    CapsuleSpotData& spot = Spot(spotId);
    // The type has to come first: SetTimerTimes does nothing while the spot still counts as a
    // clothing spot from its last capsule.
    spot.SetPombitType(capsule, 0);
    spot.SetTimerTimes(now, now.AddSeconds(hatchSeconds), 0);
    spot.capsuleSpotState = CapsuleSpotState::Reserved;
    Save();
    return true;
}

bool AreaSpots::Reserve(int spotId, ClothingCapsuleType capsuleType, ClothType clothType) {
    if (!IsFree(spotId)) {
        return false;
    }
    CapsuleSpotData& spot = Spot(spotId);
    spot.SetClothingType(capsuleType, clothType, 0);
    spot.capsuleSpotState = CapsuleSpotState::Reserved;
    Save();
    return true;
}

void AreaSpots::SettleReservedSpots() {
    const std::vector<PombitType>& atHome = AreaPombits(hubType);
    for (CapsuleSpotData& spot : data.capsuleSpots) {
        // Empty spots must be passed over, or the last line of the loop would make them Occupied.
        if (spot.capsuleSpotState != CapsuleSpotState::Reserved &&
            spot.capsuleSpotState != CapsuleSpotState::Occupied) {
            continue;
        }
        const bool isPombit = spot.spotType == CapsuleSpotType::Character;
        if (isPombit && std::ranges::find(atHome, spot.capsuleType) == atHome.end()) {
            spot.Clear();  // a damaged save
            continue;
        }
        spot.capsuleSpotState = CapsuleSpotState::Occupied;
    }
    Save();
    SettleTimes();
}

bool AreaSpots::SettleTimes() {
    const engine::DateTime now = engine::Time::UtcNow();
    bool hasChanged = false;
    for (CapsuleSpotData& spot : data.capsuleSpots) {
        const double length = engine::SecondsBetween(spot.timerStart, spot.timerEnd);
        // If the clock reads 11:00 and a timer runs from 12:00 to 12:01, it is moved to 11:00
        // until 11:01. A timer of 100,000 seconds starts anew as well and is cut to 86,400.
        if (spot.timerStart > now || length > LONGEST_TIMER_SECONDS) {
            spot.timerStart = now;
            spot.timerEnd = now.AddSeconds(std::min(length, LONGEST_TIMER_SECONDS));
            hasChanged = true;
        }
    }
    if (hasChanged) {
        Save();
    }
    return hasChanged;
}

void AreaSpots::SetSpawnedCapsuleStage(int spotId, int stage) {
    Spot(spotId).capsuleStage = stage;
    Save();
}

void AreaSpots::SetCapsuleSpotTimerSkippedTime(int spotId, int seconds) {
    Spot(spotId).SetSkippedTime(seconds);
    Save();
}

void AreaSpots::Save() const {
    SetAsPropertyJson(GetSaveKey(CAPSULE_SPOT), data);
}

}  // namespace SavedData
