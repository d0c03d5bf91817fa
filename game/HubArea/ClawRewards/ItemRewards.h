#pragma once

#include <deque>

#include "game/HubArea/ClawRewards/BoxItem.h"
#include "game/HubArea/ClawRewards/RewardServices.h"

namespace HubArea::ClawRewards {

/// The prizes of one kind in a container: capsules with pets, capsules with clothes, or food. So many as it
/// has items are seen at a time; where one has flown off, the next one comes up. Each is saved at its new
/// place in the moment in which it leaves.
class ItemRewards : public engine::Component {
public:
    engine::Event<void()> ItemReleased;  // one has just left the container

    /// For each delivery. What is taken out of the box or bag must be among the prizes.
    void Init(const RewardServices& newServices, SavedData::WaitingItems& newSource,
              RewardContainerType newContainer, std::vector<Prize> prizes);

    /// The first items pop out of a container that has just been opened.
    void PopOut(float time);
    /// Sends everything to where it belongs, one after the other. The last ones are still flying at the end.
    engine::Routine GetItemsSpawnSubroutine();

    bool HasItems() const { return !itemsToSpawn.empty() || !pendingItems.empty(); }
    bool AreItemsAway() const { return restingItems < items.size(); }

    FIELDS(ItemRewards, engine::Component, items, itemAppearPivot, showItemsFromStart, flyTimes, waitForItems)

private:
    void SpawnItemInBox(BoxItem& item, bool isVisible);
    void OnItemMoveEnd(BoxItem& item);
    bool TrySpawnItemOnHouseSpot(BoxItem& item);
    void SpawnItemInInventory(BoxItem& item, float flyTime);
    std::optional<House::HouseController::ReservedSpot> TryReserveSpot(const Prize& prize);
    void MoveToInventory(const Prize& prize);
    /// The more follow, the faster they get.
    float GetFlyTime(int item, int placedOnSpots, int count) const;

    std::vector<engine::Ref<BoxItem>> items;
    engine::Ref<engine::Transform> itemAppearPivot;  // where they come up
    bool showItemsFromStart = false;                 // or only when the container opens
    engine::Vec2 flyTimes{0};                        // the shortest and the longest, in seconds
    float waitForItems = 0;  // seconds between two looks whether the next one has come up

    RewardServices services;
    SavedData::WaitingItems* source = nullptr;  // lives as long as the game
    RewardContainerType container{};
    std::deque<Prize> pendingItems;     // not seen yet
    std::deque<BoxItem*> itemsToSpawn;  // ready to fly
    size_t restingItems = 0;            // those without a prize
};

}  // namespace HubArea::ClawRewards
