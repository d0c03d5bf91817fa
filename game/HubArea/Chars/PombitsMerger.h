#pragma once

#include "game/HubArea/Chars/PombitsManager.h"

namespace HubArea {

/// Merges pets: two babies become a grown pet of their kind; of two grown ones the dragged one is used up,
/// the other one puts on its clothes, and a baby is born, or a party begins. At the drop they turn white and
/// move together. When they have met, all that changes is saved in the same moment, and the new pet is there.
/// Outfits that are used up go back to the wardrobe.
class PombitsMerger : public engine::Tracked {
public:
    PombitsMerger(PombitsManager& manager, const PombitsHub& hub, PombitsPoolHandler& poolHandler)
        : manager(manager), hub(hub), poolHandler(poolHandler) {}

    bool CanMerge(const CharControllerBase& dragged, const CharControllerBase& overlapped) const;
    bool TryMerge(CharControllerBase& dragged, CharControllerBase& overlapped,
                  PombitsManager::CharStageChangeCallback onAdultSpawned,
                  engine::Callback<void(MergeResult)> onCompleted);

    /// What a new pet of this kind gives to the battery flies there from its place.
    void SpawnEnergyTrail(PombitType kind, engine::Vec3 start);

private:
    void FinishBlobMerge(CharControllerBase& dragged, CharControllerBase& overlapped,
                         const PombitsManager::CharStageChangeCallback& onAdultSpawned);
    /// The result is the kind of the baby.
    MergeResult FinishAdultMerge(CharControllerBase& dragged, CharControllerBase& overlapped,
                                 PombitType result);

    /// Nothing is born of the last kind of an area: its grown pets celebrate.
    bool IsParty(PombitType result) const;
    engine::Vec3 PlaceInFrontOf(const CharControllerBase& pet) const;
    static void TakeOutfitApart(CharType form, const std::string& clothSetId);
    void AccumulateEnergy(PombitType kind);

    PombitsManager& manager;
    const PombitsHub& hub;
    PombitsPoolHandler& poolHandler;
};

}  // namespace HubArea
