/*
 * Turns the saved capsules and food into rows of name, amount and picture, and lays them over a
 * pool of inventory elements. UpdateInventoryItems counts each group afresh, merges it into the
 * rows kept from the last look and then redraws. The kept rows are what holds the order steady.
 * The coin and material bars are handled apart from this, by ToggleBars.
 */
#include "game/HubArea/UI/Inventory/CollectionInventoryContext.h"

#include "game/Enums/FoodType.h"
#include "game/Enums/PombitType.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Shared/Data/SkinNames.h"

namespace HubArea {

using SavedData::SavedDataManager;

namespace {

using Rows = std::vector<InventoryItemData>;

Rows::iterator Find(Rows& rows, const std::string& name) {
    return std::ranges::find(rows, name, &InventoryItemData::name);
}

// The name alone decides what belongs together, and the picture is that of the first one counted.
void Count(Rows& rows, const std::string& name, const Shared::ItemGraphicData& picture) {
    if (const auto row = Find(rows, name); row != rows.end()) {
        ++row->amount;
    } else {
        rows.push_back({name, 1, picture});
    }
}

// What is there keeps its place.
void Merge(Rows& rows, const Rows& present) {
    // Rows A, B, C merged with C, D, A become A, C, D: B is dropped, A and C are refreshed where
    // they stand, and D goes to the end.
    std::erase_if(rows, [&](const InventoryItemData& row) {
        return std::ranges::find(present, row.name, &InventoryItemData::name) == present.end();
    });
    for (const InventoryItemData& each : present) {
        if (const auto row = Find(rows, each.name); row != rows.end()) {
            *row = each;
        } else {
            rows.push_back(each);
        }
    }
}

}  // namespace

// ---- What the player has

Rows CollectionInventoryContext::CountCharCapsules() const {
    Rows rows;
    for (const auto& capsule : SavedDataManager::Instance().HubData().inventory.InventoryCharCapsules()) {
        Count(rows, engine::NameOf(capsule.type), itemPictures->Of(capsule.type));
    }
    return rows;
}

Rows CollectionInventoryContext::CountClothCapsules() const {
    Rows rows;
    for (const auto& capsule : SavedDataManager::Instance().HubData().inventory.InventoryClothCapsules()) {
        const Shared::ItemGraphicData picture = itemPictures->Of(capsule.type, capsule.clothType);
        // The skin name serves as the key, so capsules that look the same share a row.
        Count(rows, picture.skinName, picture);
    }
    return rows;
}

Rows CollectionInventoryContext::CountFood() const {
    Rows rows;
    for (const SavedData::FoodData& food : SavedDataManager::Instance().HubData().food.GetInventoryFoods()) {
        // Saved food already carries its amount, so each entry becomes a row without counting.
        rows.push_back({engine::NameOf(food.type), food.amount, itemPictures->OfLiving(food.type)});
    }
    return rows;
}

void CollectionInventoryContext::UpdateInventoryItems() {
    // The index of a group is cast to SortedItem when it is drawn, so the order here must follow
    // that enum.
    Merge(sortedInventoryItems[0], CountCharCapsules());
    Merge(sortedInventoryItems[1], CountClothCapsules());
    Merge(sortedInventoryItems[2], CountFood());
    UpdateInventoryVisuals();
}

// ---- What is seen of it

void CollectionInventoryContext::UpdateInventoryVisuals() {
    // Runs on through all groups. With 2, 0 and 3 rows, elements 0 to 4 are filled, and a pool of
    // 7 has its last two switched off.
    size_t shown = 0;
    for (size_t group = 0; group < sortedInventoryItems.size(); ++group) {
        for (const InventoryItemData& row : sortedInventoryItems[group]) {
            if (shown == Elements().size()) {
                InventoryItem& added = AddNewElement();
                // Subscribed once, when the element is made. The type is read at the click,
                // because a reused element can pass to another group.
                added.Clicked.Subscribe(this, [this, &added] { ItemClicked.Raise(added.ItemType()); });
            }
            InventoryItem& item = *Elements()[shown++];
            item.Owner().SetActive(true);
            item.SetData(row, static_cast<SortedItem>(group));
        }
    }
    for (; shown < Elements().size(); ++shown) {
        Elements()[shown]->Owner().SetActive(false);
    }
}

void CollectionInventoryContext::ToggleBars(bool isShown) {
    constexpr float SHOW_TIME = 0.45f;
    constexpr float HIDE_TIME = 0.225f;
    const auto& player = SavedDataManager::Instance().PlayerData();
    if (isShown) {
        coinsBar->SetAmount(player.Coins());
        materialsBar->SetAmount(player.Materials());
    }
    for (Shared::CurrencyBar* bar : {&*coinsBar, &*materialsBar}) {
        bar->SetInteractable(false);
        // A tween left from a quick opening or closing would otherwise work against the new one.
        bar->GetRect().KillTweens();
        bar->GetRect().SetScale(isShown ? 0 : 1);
        bar->GetRect()
            .TweenScale(isShown ? 1 : 0, isShown ? SHOW_TIME : HIDE_TIME)
            .SetEase(isShown ? engine::Ease::OutBack : engine::Ease::InBack);
    }
}

void CollectionInventoryContext::SetBarsPositions(const PairedBarsPositions& positions) {
    coinsBar->GetRect().SetAnchoredPosition(positions.left);
    materialsBar->GetRect().SetAnchoredPosition(positions.right);
}

}  // namespace HubArea
