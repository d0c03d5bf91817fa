#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/base/Random.h"
#include "engine/base/Subscriptions.h"
#include "game/HubArea/Chars/OccupiableObjectsHelper.h"
#include "game/HubArea/Energy/EnergyUpdateHandler.h"
#include "game/HubArea/Grid/GridSystem.h"
#include "game/HubArea/Grid/RestrictedArea.h"
#include "game/HubArea/Input/InputManager.h"
#include "game/Sound/Data/HubSound.h"

namespace HubArea {

/// What the managers of toys and of the hub's other occupiable objects have in common: they know the objects
/// with their records, keep the floor around them free, and put what comes of a merge in the place of a pet
/// that sat there. The hub manager drives them.
template <class TType, class TObject, class TData>
class OccupiableObjectsManager : public engine::Component {
public:
    virtual void OnEnableManual(InputManager& inputManager) {
        subscriptions.Add(inputManager.CharDrag().CharStageChanged, this,
                          &OccupiableObjectsManager::ResetOccupiableObjectInteraction);
    }
    virtual void OnDisableManual() { subscriptions.End(); }

    const std::vector<engine::Ref<TObject>>& OccupiableObjects() const { return occupiableObjects; }
    /// The one that the pet sits in; none when it is in none of them.
    TObject* GetOccupiedObjectByChar(const CharControllerBase& pet) const {
        const auto holdsPet = [&](const engine::Ref<TObject>& each) { return each->IsOccupiedByChar(pet); };
        const auto found = std::ranges::find_if(occupiableObjects, holdsPet);
        return found == occupiableObjects.end() ? nullptr : found->Get();
    }
    /// None when there are none at all.
    TObject* GetRandomOccupiableObject() const {
        const int count = static_cast<int>(occupiableObjects.size());
        return count == 0 ? nullptr : occupiableObjects[engine::Random::Below(count)].Get();
    }

    const engine::OrderedMap<TType, engine::AssetRef<TData>>& OccupiableObjectsData() const {
        return dataByType;
    }

    EnergyUpdateHandler& GetEnergyUpdateHandler() const { return *energyUpdateHandler; }
    bool HasReachedMaxEnergy() const { return energyUpdateHandler->HasReachedMaxEnergy(); }

    FIELDS(OccupiableObjectsManager, engine::Component, occupiableObjects, occupiableObjectsData)

protected:
    void Init(GridSystem& grid, engine::AssetRef<EnergyAccumulationDataHolder> energyAccumulationData,
              engine::AssetRef<Sound::HubSoundsPackData> newSoundsPack) {
        gridSystem = grid;
        soundsPack = std::move(newSoundsPack);
        energyUpdateHandler = std::make_unique<EnergyUpdateHandler>(std::move(energyAccumulationData));
        for (const auto& each : occupiableObjectsData) {
            dataByType[each->type] = each;
        }
        grid.GetGridCells().NewGridGenerated.Subscribe(this,
                                                       &OccupiableObjectsManager::UpdateRestrictedAreas);
    }

    void UpdateRestrictedAreas() {
        for (const auto& each : occupiableObjectsData) {
            UpdateRestrictedArea(*each);
        }
    }
    void UpdateRestrictedArea(const TData& data) {
        GridCells& cells = gridSystem->GetGridCells();
        const bool isBig = cells.CurrentGridSize() == GridSize::Big;
        engine::Rect area = isBig ? data.restrictedAreaBigLocal : data.restrictedAreaSmallLocal;
        area.position += engine::Vec2(data.position.x, data.position.z);
        MarkRestrictedArea(cells, area,
                           isBig ? data.numberOfNonWalkableRowsBig : data.numberOfNonWalkableRowsSmall);
    }

    void AddOccupiableObject(TObject& object) { occupiableObjects.push_back(object); }
    const engine::AssetRef<Sound::HubSoundsPackData>& SoundsPack() const { return soundsPack; }

    engine::Subscriptions subscriptions;  // what the manager hears from OnEnableManual to OnDisableManual

private:
    void ResetOccupiableObjectInteraction(CharControllerBase& oldPet, CharControllerBase& newPet) {
        if (TObject* object = GetOccupiedObjectByChar(oldPet)) {
            OccupiableObjectsHelper::HandleObjectUnoccupationByChar(oldPet, *object, true);
            OccupiableObjectsHelper::HandleObjectOccupationByChar(newPet, *object, false);
        }
    }

    std::vector<engine::Ref<TObject>> occupiableObjects;
    std::vector<engine::AssetRef<TData>> occupiableObjectsData;

    engine::OrderedMap<TType, engine::AssetRef<TData>> dataByType;
    engine::Ref<GridSystem> gridSystem;
    engine::AssetRef<Sound::HubSoundsPackData> soundsPack;
    std::unique_ptr<EnergyUpdateHandler> energyUpdateHandler;  // from Init on
};

}  // namespace HubArea
