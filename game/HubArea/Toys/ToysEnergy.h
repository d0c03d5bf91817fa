#pragma once

#include "game/Effects/HubAreaEffectManager.h"
#include "game/HubArea/Energy/EnergyUpdateHandler.h"
#include "game/HubArea/Toys/ToyBase.h"

namespace HubArea {
class PombitsManager;
}  // namespace HubArea

namespace HubArea::Toys {

/// Brings to the battery what pets make in the toys of an area: all that the best toy gives, and a share of
/// the others. Trails only show it. The toys manager drives it.
class ToysEnergy {
public:
    ToysEnergy(EnergyUpdateHandler& battery, Effects::HubAreaEffectManager& fxManager)
        : battery(battery), fxManager(fxManager) {}

    /// In every frame, before the toys are updated and after.
    void BeginUpdate();
    void EndUpdate(const std::vector<engine::Ref<ToyBase>>& toys);

    /// The player has tapped a toy in use: its energy doesn't wait for its time.
    void OnTap(ToyBase& toy);
    /// Whether trails fly by themselves.
    void ToggleTrails(bool isOn);

private:
    void SpawnTrail(ToyBase& toy);

    EnergyUpdateHandler& battery;
    engine::Ref<Effects::HubAreaEffectManager> fxManager;
    float tickDelay = 0;   // seconds since the battery was last told
    float trailDelay = 0;  // seconds since trails last flew by themselves
    bool hasTrails = true;
    bool isTrailWave = false;  // they fly in this frame
};

/// The bonus on the energy of all toys in the player's present area. It is full for the first pets, shrinks
/// with each further one, and comes back when the area is complete.
float GetEnergyMultiplier(const EnergyAccumulationDataHolder& data);
/// The same for so many pets, where grown ones count twice.
float GetEnergyMultiplier(int petsCount, int countLimit, float bonus, bool isAreaComplete);

/// The pets that the player shall find in toys when the area opens, the best ones first: as many as the
/// battery lacks bars. None while there are capsules to hatch or pets to merge, or nothing left to reach.
std::vector<CharControllerBase*> ChooseCharsForToys(const PombitsManager& pombits,
                                                    const EnergyAccumulationDataHolder& data);

}  // namespace HubArea::Toys
