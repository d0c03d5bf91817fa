/*
 * Decides item by item whether a claw may take one more, from what it already holds. General
 * limits come first, then the room for the item's size, which shrinks with each held item that
 * crowds it. The difficulty sets how much it shrinks and comes from the area's energy while the
 * dynamic mode is on.
 */
#include "game/ClawMinigame/Difficulty/DetectedItemsFilter.h"

#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"

namespace ClawMinigame {

namespace {

bool& IsDynamic() {
    static bool isEnabled = false;
    return isEnabled;
}

/// What each crowding item takes from the room for items of a size.
int PenaltyFor(ItemSize size, DifficultyTypes difficulty) {
    constexpr int PENALTIES[][3] = {
        {0, 1, 2},  // Easy: for big, medium and small ones
        {3, 2, 2},  // Normal
        {4, 3, 2},  // Hard
    };
    return PENALTIES[static_cast<int>(difficulty)][static_cast<int>(size)];
}

// Big and small items are crowded by every other size, medium ones only by big ones.
bool IsCrowdedBy(ItemSize size, ItemSize held) {
    switch (size) {
        case ItemSize::Big:
        case ItemSize::Small:
            return held != size;
        case ItemSize::Medium:
            return held == ItemSize::Big;
    }
    return false;
}

}  // namespace

void DynamicDifficultyManager::SetEnabled(bool isEnabled) {
    IsDynamic() = isEnabled;
}

std::optional<DifficultyTypes> DynamicDifficultyManager::TryGetDifficulty() {
    constexpr int HARD_MODE_ENERGY_THRESHOLD = 4;
    constexpr int NORMAL_MODE_ENERGY_THRESHOLD = 3;
    if (!IsDynamic()) {
        return std::nullopt;
    }
    // Energy of 4 or more is hard, 3 is normal and anything less is easy.
    const int energy = SavedData::SavedDataManager::Instance().HubData().energy.AccumulatedEnergy();
    if (energy >= HARD_MODE_ENERGY_THRESHOLD) {
        return DifficultyTypes::Hard;
    }
    return energy >= NORMAL_MODE_ENERGY_THRESHOLD ? DifficultyTypes::Normal : DifficultyTypes::Easy;
}

// The limits come in from small to big but are stored from big to small, as ItemSize numbers them.
DetectedItemsFilter::DetectedItemsFilter(Enums::ClawType clawType, DifficultyTypes difficulty,
                                         int maxSmallItems, int maxMediumItems, int maxBigItems)
    : clawType(clawType), difficulty(difficulty), capacity{maxBigItems, maxMediumItems, maxSmallItems} {}

bool DetectedItemsFilter::IsItemEligibleForCollection(ItemType type, ItemSize size,
                                                      const std::vector<engine::Ref<ItemBase>>& held) {
    // Worked out at each call, so energy that changes during the visit counts from the next item
    // on.
    difficulty = DynamicDifficultyManager::TryGetDifficulty().value_or(difficulty);
    const auto count = [&](auto&& isMeant) {
        return static_cast<int>(
            std::ranges::count_if(held, [&](const auto& each) { return isMeant(*each); }));
    };
    const bool hasBigItem = count([](const ItemBase& each) { return each.Size() == ItemSize::Big; }) > 0;
    // On hard, a big item must be the basic claw's only one: it cannot join others, and nothing
    // can join it.
    const bool isOnlyOneUniqueItemObtainable =
        clawType == Enums::ClawType::BasicClaw && difficulty == DifficultyTypes::Hard;
    if (static_cast<int>(held.size()) >= capacity[static_cast<int>(ItemSize::Small)] ||
        (isOnlyOneUniqueItemObtainable && (hasBigItem || (size == ItemSize::Big && !held.empty()))) ||
        (IsItemPowerUp(type) && count([](const ItemBase& each) { return IsItemPowerUp(each.Type()); }) > 0)) {
        return false;
    }
    const int crowding = count([&](const ItemBase& each) { return IsCrowdedBy(size, each.Size()); });
    // With a limit of 6 small items on Normal, two medium ones held take 2 each and leave room for
    // 2. One small item may then join another, but a third may not. Room below 0 refuses as well.
    const int room = capacity[static_cast<int>(size)] - crowding * PenaltyFor(size, difficulty);
    return count([&](const ItemBase& each) { return each.Size() == size; }) < room;
}

}  // namespace ClawMinigame
