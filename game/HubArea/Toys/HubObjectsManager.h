#pragma once

#include "game/HubArea/Data/OccupiableObjectData.h"
#include "game/HubArea/Food/FeedingStation.h"
#include "game/HubArea/Toys/OccupiableObjectsManager.h"
#include "game/HubArea/Trade/VendingMachineController.h"

namespace HubArea {

/// The hub's things that are no toys.
class HubObjectsManager
    : public OccupiableObjectsManager<OccupiableObjectType, OccupiableObject, OccupiableObjectData> {
public:
    void Init(GridSystem& grid, engine::AssetRef<EnergyAccumulationDataHolder> energyAccumulationData,
              const engine::AssetRef<FoodItemsData>& foodItemsData, Effects::HubAreaEffectManager& effects,
              const engine::AssetRef<Sound::HubSoundsPackData>& hubSounds);

    void OnEnableManual(InputManager& inputManager) override;
    void OnDisableManual() override;

    /// When the content is there.
    void InitializeWorldObjects();

    /// The first one of this class; none when the area has none.
    template <class T>
    T* TryGetOccupiableObjectOfType() const {
        for (const auto& each : OccupiableObjects()) {
            if (T* found = dynamic_cast<T*>(each.Get())) {
                return found;
            }
        }
        return nullptr;
    }

    /// Only when it may, and has not just left the object.
    void BeginWorldObjectInteraction(CharControllerBase& pet, OccupiableObject& object);
    /// False when the pet was in none of the objects.
    bool EndWorldObjectInteraction(CharControllerBase& pet, bool immediately = false);

    /// Seats the pets, one on each free seat, as long as there is more than a little to eat.
    void TryFillFeedingStation(const std::vector<CharControllerBase*>& pets);
    FeedingStation& GetFeedingStation() const { return *feedingStation; }

    struct VendingMachineState {
        bool isInteractable = false;
        bool isActive = false;  // lively, while there is something that the player can buy
    };
    /// The machine shows up as soon as the area has its shop.
    void UpdateVendingMachineState(VendingMachineState state);
    /// Whether the shop has opened, and its machine is not there yet.
    bool IsVendingMachineDue() const;

    FIELDS(HubObjectsManager, OccupiableObjectsManager, feedingStation, vendingMachine)

private:
    void OccupyStation(CharControllerBase& pet, FeedingStation& station) { station.OccupyStation(pet); }
    void OnCharDragStarted(CharControllerBase& pet) { EndWorldObjectInteraction(pet); }
    void HandleWorldObjectTouchEvent(OccupiableObject& object, engine::Vec3 touchPosition);

    void HandleFeedingStationTouchEvent(FeedingStation& station, engine::Vec3 touchPosition);

    engine::Ref<FeedingStation> feedingStation;
    engine::Ref<VendingMachineController> vendingMachine;
    engine::Ref<Effects::EffectsManager> fxManager;
};

}  // namespace HubArea
