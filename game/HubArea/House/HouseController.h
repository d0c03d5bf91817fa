#pragma once

#include "game/HubArea/Data/HatchTimesData.h"
#include "game/HubArea/Data/SpotsDataHolder.h"
#include "game/HubArea/House/CapsuleSpot.h"
#include "game/HubArea/House/HouseBuilding.h"
#include "game/HubArea/House/RewardContainerType.h"
#include "game/HubArea/House/SkipPriceSigns.h"
#include "game/SavedData/WaitingItems.h"

namespace HubArea::House {

using ClawRewards::RewardContainerType;
using Enums::PombitType;

/// The house of an area, with the spots where capsules lie until the player opens them. What finds no free
/// spot waits in the area's inventory, and takes the next one that becomes free. The hub manager sets the
/// house up, updates it in every frame and hands it the taps; whoever brings capsules asks it for a spot,
/// lets them fly there and tells when they have arrived.
class HouseController : public HouseBuilding {
public:
    /// A pet's capsule lies on its spot, new or as it was saved.
    engine::Event<void()> CharCapsuleSpawned;
    /// The player has bought a spot. Its price is still to be taken from the materials.
    engine::Event<void(CapsuleSpot&)> CapsuleSlotUnlocked;

    void Init(engine::AssetRef<Shared::CharactersData> areaCharacters, Effects::EffectsManager& effects,
              engine::AssetRef<Sound::HubSoundsPackData> hubSounds,
              engine::AssetRef<HatchTimesData> hatchTimes, SkipPriceSigns::PriceFinder findSkipPrice);
    /// Brings back what was saved. Once, when the content is there.
    virtual void InitializeCapsuleSpots();
    virtual void UpdateManually();

    /// A party begins or ends in the area.
    virtual void HandleCelebrationStart() {}
    virtual void HandleCelebrationEnd() {}

    // ---- For those who bring capsules

    struct ReservedSpot {
        int spotId;
        engine::Vec3 position;  // where the middle of the capsule will lie
    };
    /// Takes a capsule out of the box or bag for the first free spot. From now on it is saved there, and the
    /// spot waits for its arrival. None when the house is full: then the capsule goes into the inventory, by
    /// SavedData::MoveToInventory, and flies to ItemReceivePosition.
    std::optional<ReservedSpot> TryReserveCapsuleSpot(SavedData::WaitingItems& from, PombitType capsule,
                                                      RewardContainerType container);
    std::optional<ReservedSpot> TryReserveCapsuleSpot(SavedData::WaitingItems& from,
                                                      const SavedData::ClothingCapsuleReward& capsule);
    /// The capsule has arrived. A pet's does not begin to hatch before StartCharCapsuleTimers.
    bool TryAddLockedCapsule(int spotId);
    /// Seconds of hatching. For capsules from the shop each call counts as one more of its kind, and they
    /// take longer each time: ask once for each capsule. TryReserveCapsuleSpot does it by itself.
    int GetCapsuleTimer(PombitType capsule, RewardContainerType container) const;
    /// False when nothing waits there or no spot is free.
    bool TrySpawnCapsulesFromInventory();
    void StartCharCapsuleTimers();

    // ---- Capsules and spots

    /// One tap. True when it was the last one: from then on the spot's save is empty, and what was in the
    /// capsule has to be given to the player within the same call.
    bool TryOpenCapsule(ICapsuleController& capsule);
    /// A tap on a capsule that still has to wait.
    void StirCapsule(ICapsuleController& capsule);
    /// Pets' capsules whose timers don't run: they are ready, or not yet started.
    std::vector<CapsuleController*> TryGetSpawnedCharCapsules() const;

    /// Buys a locked spot with materials.
    bool TryUnlockCapsuleSpot(CapsuleSpot& spot);
    /// The first locked one that the player can pay for; none when there is none.
    CapsuleSpot* TryGetAnyLockedPurchasableSpot() const;
    int GetLockedSpotsTotalCost() const;
    void UpdateCapsuleSlotsPriceTags();

    const std::vector<engine::Ref<CapsuleSpot>>& CapsuleSpots() const { return capsuleSpots; }
    /// The two that every new player has.
    std::vector<engine::Ref<CapsuleSpot>> GetInitialCapsuleSpots() const;
    bool IsAnyCapsuleSpotLocked() const;

    FIELDS(HouseController, HouseBuilding, spotsData, capsuleSpots, capsuleSoundsPack)

private:
    void OnPaused(bool isPaused);
    void RestoreSpot(CapsuleSpot& spot, int spotId);
    bool TrySetCapsule(CapsuleSpot& spot, bool startTimer);
    /// All others feel it.
    void HearNoise(const CapsuleController& from, Sound::CapsuleSounds noise);
    void HandleSpotState(CapsuleSpot& spot, CapsuleSpotState state);
    void ClearOpenedCapsule(int spotId);
    CapsuleSpot* FindFreeSpot() const;
    std::optional<ReservedSpot> Reserve(CapsuleSpot& spot);
    int OpenSpotsCount() const;

    engine::AssetRef<SpotsDataHolder> spotsData;
    std::vector<engine::Ref<CapsuleSpot>> capsuleSpots;  // the place in the list is the spot's id
    engine::AssetRef<Sound::CapsuleSoundsPackData> capsuleSoundsPack;

    engine::AssetRef<Shared::CharactersData> charactersData;
    engine::AssetRef<HatchTimesData> hatchTimesData;
    SkipPriceSigns skipPriceSigns;
    engine::DateTime pausedSince;
};

}  // namespace HubArea::House
