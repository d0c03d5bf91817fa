/*
 * Builds the managers of all saved data together in one object and hands out references to them. A
 * getter with an area picks that area's manager from an array; its twin without one asks the
 * player's data for the present area and passes it on. When the store's content is replaced, the
 * whole object is built again at the same address, so that the managers read the new values while
 * references to them stay usable.
 */
#include "game/SavedData/SavedDataManager.h"

#include <array>

#include "framework/Base/SavedData.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/DecorationSavedDataManagerBase.h"
#include "game/SavedData/DressUpDataManagerBase.h"
#include "game/SavedData/DressUpSharedDataManager.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/IAPSavedDataManager.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/RewardsSavedDataManagerBase.h"
#include "game/SavedData/TrackingDataManager.h"
#include "game/SavedData/TutorialsSavedDataManager.h"

namespace SavedData {

namespace {

/// One manager for each area.
template <class Manager>
struct PerArea {
    // The order must match the numeric values of HubAreaType, because Of uses the value as the
    // index: Beach stands third and so answers for the value 2. A new area needs an entry here and
    // a larger size.
    std::array<Manager, 4> managers{Manager(HubAreaType::Home), Manager(HubAreaType::Yard),
                                    Manager(HubAreaType::Beach), Manager(HubAreaType::Japan)};

    // at() throws for a value outside the four. A negative one turns into a huge size_t and is
    // refused as well.
    Manager& Of(HubAreaType area) { return managers.at(static_cast<size_t>(area)); }
};

}  // namespace

// The managers are held by value, which gives each a fixed place inside this object. Held by
// pointers of their own, they would move at a rebuild, and references kept elsewhere would break.
struct SavedDataManager::Managers {
    PlayerDataManager player;
    IAPSavedDataManager store;
    TutorialsSavedDataManager tutorials;
    DressUpSharedDataManager dressUpShared;
    TrackingDataManager tracking;

    PerArea<HubDataManagerBase> hub;
    PerArea<RewardsSavedDataManagerBase> rewards;
    PerArea<CharsSavedDataManagerBase> chars;
    PerArea<DecorationSavedDataManagerBase> decorations;
    PerArea<DressUpDataManagerBase> dressUp;
};

SavedDataManager::SavedDataManager() : managers(std::make_unique<Managers>()) {
    // When the store holds another game, all begin anew in their place: others keep references to them.
    Varnholt::SavedData::Replaced().Subscribe(engine::FOREVER, [this] {
        // Ends the old managers but keeps the memory, which still belongs to the unique_ptr. The
        // next line runs the constructors there, and they read the store again. A reference to a
        // manager survives this; a pointer to something inside one, such as an entry of a list,
        // does not.
        std::destroy_at(managers.get());
        std::construct_at(managers.get());
    });
}

// Defined here because unique_ptr needs the complete Managers type to delete it, and the header
// only declares it.
SavedDataManager::~SavedDataManager() = default;

SavedDataManager& SavedDataManager::Instance() {
    // Built at the first call, which loads every manager. The language runs this once even when
    // several threads arrive together, but the getters take no lock.
    static SavedDataManager instance;
    return instance;
}

HubAreaType SavedDataManager::CurrentArea() {
    return PlayerData().CurrentArea();
}

PlayerDataManager& SavedDataManager::PlayerData() {
    return managers->player;
}
IAPSavedDataManager& SavedDataManager::StoreData() {
    return managers->store;
}
TutorialsSavedDataManager& SavedDataManager::TutorialData() {
    return managers->tutorials;
}
DressUpSharedDataManager& SavedDataManager::DressUpSharedData() {
    return managers->dressUpShared;
}
TrackingDataManager& SavedDataManager::TrackingData() {
    return managers->tracking;
}

// The area is looked up at each call. A reference kept from before SetCurrentArea still belongs to
// the former area, so callers should ask again after a change.
HubDataManagerBase& SavedDataManager::HubData() {
    return HubData(CurrentArea());
}
HubDataManagerBase& SavedDataManager::HubData(HubAreaType area) {
    return managers->hub.Of(area);
}
RewardsSavedDataManagerBase& SavedDataManager::RewardsData() {
    return RewardsData(CurrentArea());
}
RewardsSavedDataManagerBase& SavedDataManager::RewardsData(HubAreaType area) {
    return managers->rewards.Of(area);
}
CharsSavedDataManagerBase& SavedDataManager::CharsData() {
    return CharsData(CurrentArea());
}
CharsSavedDataManagerBase& SavedDataManager::CharsData(HubAreaType area) {
    return managers->chars.Of(area);
}
DecorationSavedDataManagerBase& SavedDataManager::DecorationsData() {
    return DecorationsData(CurrentArea());
}
DecorationSavedDataManagerBase& SavedDataManager::DecorationsData(HubAreaType area) {
    return managers->decorations.Of(area);
}
DressUpDataManagerBase& SavedDataManager::DressUpData() {
    return DressUpData(CurrentArea());
}
DressUpDataManagerBase& SavedDataManager::DressUpData(HubAreaType area) {
    return managers->dressUp.Of(area);
}

}  // namespace SavedData
