#pragma once

#include "game/SavedData/CapsuleSpotData.h"
#include "game/SavedData/DataManagerBase.h"

namespace SavedData {

/// The spots of an area's house, where capsules hatch. A spot's id is its place in the list; spots are only
/// ever added. Changing one that does not exist throws.
class AreaSpots : public DataManagerBase {
public:
    AreaSpots(HubAreaType area, bool isValidated);

    const std::vector<CapsuleSpotData>& CapsuleSpots() const { return data.capsuleSpots; }
    /// Whether nothing hatches or arrives within the next seconds.
    bool AllCapsulesSpotsAreEmpty() const;

    void AddCapsuleSpot(CapsuleSpotState state);
    /// `Reserved` changes nothing: it always comes with a capsule, by Reserve.
    void SetCapsuleSpotState(int spotId, CapsuleSpotState state);
    void ClearCapsuleSpot(int spotId);

    /// Notes the capsule that sets off to a spot, as Transfers.h does. False when the spot is not free.
    bool Reserve(int spotId, PombitType capsule, int hatchSeconds);
    bool Reserve(int spotId, ClothingCapsuleType capsuleType, ClothType clothType);
    /// Lets every capsule arrive that was under way when its scene ended, and forgets those of pets that
    /// don't live here. Comes before the house is set up.
    void SettleReservedSpots();
    /// The clock was ahead once and is right again: capsules that would begin in the future begin now, and
    /// take their own time. True when there was one.
    bool SettleTimes();

    void SetSpawnedCapsuleStage(int spotId, int stage);
    void SetCapsuleSpotTimerSkippedTime(int spotId, int seconds);

private:
    CapsuleSpotData& Spot(int spotId) { return data.capsuleSpots.at(static_cast<size_t>(spotId)); }
    bool IsFree(int spotId) const;
    void Save() const;

    CapsulesSpotData data;
};

}  // namespace SavedData
