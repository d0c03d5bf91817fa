/*
 * Sends any number of prizes through a fixed set of reusable BoxItems. Init queues the prizes and
 * loads the items; an item that has grown into its slot joins itemsToSpawn, from which
 * GetItemsSpawnSubroutine sends it to a spot in the house or to the inventory. On landing,
 * OnItemMoveEnd puts it back and loads the next pending prize, or counts it as resting when none
 * is left.
 */
#include "game/HubArea/ClawRewards/ItemRewards.h"

#include "game/SavedData/Transfers.h"

namespace HubArea::ClawRewards {

using Effects::EffectType;
using engine::Vec3;

namespace {

constexpr float INVENTORY_APPEAR_TIME = 0.175f;

// Joins several lambdas into one visitor for std::visit. A kind of prize that none of them accepts
// does not compile.
template <class... Functions>
struct Overloaded : Functions... {
    using Functions::operator()...;
};

}  // namespace

// ---- In the container

void ItemRewards::Init(const RewardServices& newServices, SavedData::WaitingItems& newSource,
                       RewardContainerType newContainer, std::vector<Prize> prizes) {
    services = newServices;
    source = &newSource;
    container = newContainer;
    pendingItems.assign(prizes.begin(), prizes.end());
    itemsToSpawn.clear();
    restingItems = 0;
    // With 3 items and 5 prizes, three are loaded and two stay pending; with 1 prize, two items
    // rest from the start.
    for (const auto& each : items) {
        each->Rest();
        if (pendingItems.empty()) {
            ++restingItems;
        } else {
            SpawnItemInBox(*each, showItemsFromStart);
        }
    }
}

void ItemRewards::SpawnItemInBox(BoxItem& item, bool isVisible) {
    item.SetPrize(pendingItems.front(), *services.foodItemsData);
    pendingItems.pop_front();
    item.Owner().SetActive(isVisible);
    // The item is queued only once it has grown, so the sending routine never takes one that is
    // still appearing.
    item.Appear(itemAppearPivot->Position(), INVENTORY_APPEAR_TIME, engine::Ease::OutBack,
                {this, [this, &item] { itemsToSpawn.push_back(&item); }});
}

void ItemRewards::PopOut(float time) {
    for (BoxItem* each : itemsToSpawn) {
        each->Owner().SetActive(true);
        // No callback this time: these items are in itemsToSpawn already and would be queued
        // twice.
        each->Appear(itemAppearPivot->Position(), time, engine::Ease::OutBack);
    }
}

void ItemRewards::OnItemMoveEnd(BoxItem& item) {
    // Has to come before the next prize, because Appear moves the item to the local zero of its
    // parent, and only Rest gives it back its slot.
    item.Rest();
    if (pendingItems.empty()) {
        ++restingItems;
    } else {
        SpawnItemInBox(item, true);
    }
}

// ---- On their way

engine::Routine ItemRewards::GetItemsSpawnSubroutine() {
    constexpr float WAIT_PER_FLY_TIME = 0.65f;
    // Fixed before the first departure: 3 ready and 2 pending make 5. Loaded items must have
    // finished appearing by now, as one still growing is in neither list.
    const int count = static_cast<int>(itemsToSpawn.size() + pendingItems.size());
    int placedOnSpots = 0;
    for (int i = 0; i < count; ++i) {
        // With more prizes than items, the next one has to wait until an item has landed and grown
        // again.
        while (itemsToSpawn.empty()) {
            co_yield engine::Seconds(waitForItems);
        }
        BoxItem& item = *itemsToSpawn.front();
        itemsToSpawn.pop_front();
        ItemReleased.Raise();
        if (TrySpawnItemOnHouseSpot(item)) {
            ++placedOnSpots;
            co_yield engine::NextFrame;
        } else {
            const float flyTime = GetFlyTime(i, placedOnSpots, count);
            SpawnItemInInventory(item, flyTime);
            // The next item leaves before this one lands: after 0.65 seconds for a flight of 1
            // second.
            co_yield engine::Seconds(flyTime * WAIT_PER_FLY_TIME);
        }
    }
    services.house->TrySpawnCapsulesFromInventory();
}

float ItemRewards::GetFlyTime(int item, int placedOnSpots, int count) const {
    constexpr int SPEED_UP_COUNT = 3;
    if (item < SPEED_UP_COUNT) {
        return flyTimes.y;
    }
    // At least 1, so that the division below is defined even if a single item is left to count.
    const int steps = std::max(count - placedOnSpots - 1, 1);
    // With 10 prizes and none on a spot, item 3 gets 3/9 and item 9 gets 1, so the time moves from
    // flyTimes.y to flyTimes.x. Items on spots count neither as steps nor as progress.
    const float ratio = static_cast<float>(item - placedOnSpots) / static_cast<float>(steps);
    return engine::Lerp(flyTimes.y, flyTimes.x, engine::Clamp01(ratio));
}

bool ItemRewards::TrySpawnItemOnHouseSpot(BoxItem& item) {
    constexpr Vec3 TOWARDS_VIEWER{0, 0, -0.05f};
    const auto spot = TryReserveSpot(item.GetPrize());
    if (!spot) {
        return false;
    }
    const Vec3 target = spot->position + TOWARDS_VIEWER;
    // The spot is reserved before the flight, but the capsule is added only on landing, when the
    // flying picture gives way to it.
    item.FlyTo(target, flyTimes.x, {this, [this, &item, spotId = spot->spotId, target] {
                                        services.house->TryAddLockedCapsule(spotId);
                                        services.fxManager->PlayEffect(EffectType::StarExplosion01, target);
                                        OnItemMoveEnd(item);
                                    }});
    return true;
}

void ItemRewards::SpawnItemInInventory(BoxItem& item, float flyTime) {
    // Booked before the flight, so the saved move does not depend on the animation's end.
    MoveToInventory(item.GetPrize());
    const auto swallow = [this, &item] {
        services.house->TryPlayItemReceiveAnimation();
        item.Shrink(INVENTORY_APPEAR_TIME, {this, [this, &item] {
                                                services.fxManager->PlayEffect(
                                                    EffectType::Touch, services.house->ItemReceivePosition());
                                                services.house->UpdateDoorstep();
                                                // Only after the shrinking, since it resets the item
                                                // and may load it again at once.
                                                OnItemMoveEnd(item);
                                            }});
    };
    item.FlyTo(services.house->ItemReceivePosition(), flyTime, {this, swallow});
}

std::optional<House::HouseController::ReservedSpot> ItemRewards::TryReserveSpot(const Prize& prize) {
    using Spot = std::optional<House::HouseController::ReservedSpot>;
    House::HouseController& house = *services.house;
    return std::visit(Overloaded{[&](PombitType pet) -> Spot {
                                     return house.TryReserveCapsuleSpot(*source, pet, container);
                                 },
                                 [&](const ClothingCapsuleReward& cloth) -> Spot {
                                     return house.TryReserveCapsuleSpot(*source, cloth);
                                 },
                                 [](FoodType) -> Spot { return std::nullopt; }},
                      prize);
}

void ItemRewards::MoveToInventory(const Prize& prize) {
    // Pets need a timer as well and take the first lambda, which fits them exactly; clothes and
    // food fall to the generic one.
    std::visit(Overloaded{[&](PombitType pet) {
                              SavedData::MoveToInventory(*source, pet,
                                                         services.house->GetCapsuleTimer(pet, container));
                          },
                          [&](const auto& other) { SavedData::MoveToInventory(*source, other); }},
               prize);
}

}  // namespace HubArea::ClawRewards
