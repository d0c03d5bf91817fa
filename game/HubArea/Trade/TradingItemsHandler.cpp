/*
 * Keeps the offers of the shop's trading boxes in the hub's saved data and replaces them once
 * their time is up. An update first corrects a refresh time that lies in the future, then checks
 * the age of the offers, and if needed builds a whole new set from the two tiers of the data
 * holder. The handler holds no offers itself: each question about them reads the saved data. A
 * trade is carried out by SavedData::Trade, and is tracked here if it succeeds.
 */
#include "game/HubArea/Trade/TradingItemsHandler.h"

#include "engine/base/Time.h"
#include "game/Enums/ClothType.h"
#include "game/Enums/FoodType.h"
#include "game/Enums/PombitType.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SavedData/Transfers.h"
#include "game/SkinManagement/DressUp/ClothLottery.h"
#include "game/Tracking/TrackingManager.h"
#include "game/Utils/CollectionExtensions.h"

namespace HubArea {

namespace {

SavedData::HubDataManagerBase& Hub() {
    return SavedData::SavedDataManager::Instance().HubData();
}

// What the player has most of; the first one on a tie.
FoodType ChooseCurrency(const std::vector<FoodType>& foods) {
    const auto amount = [](FoodType food) { return Hub().food.GetInventoryFoodAmount(food); };
    const auto most = std::ranges::max_element(foods, {}, amount);
    // An empty list of foods gives the default FoodType.
    return most == foods.end() ? FoodType() : *most;
}

template <class Offer>
std::vector<Offer> FindOffers(const engine::OrderedMap<FoodType, std::vector<Offer>>& offers, FoodType food,
                              std::string_view kind) {
    if (!offers.Contains(food)) {
        engine::LogError("Failed to retrieve filtered {} data by food type: {}", kind, engine::NameOf(food));
    }
    return offers.Get(food);
}

// A cloth type of the area that has no box yet.
std::optional<ClothType> DrawClothType(std::vector<SavedData::ClothWeightData>& left) {
    // Once the types have run out, the box that asked for one stays empty.
    if (left.empty()) {
        return std::nullopt;
    }
    const auto drawn = left.begin() + engine::Random::Below(static_cast<int>(left.size()));
    const ClothType type = drawn->type;
    // Taking the entry out keeps a later box of the same refill from drawing it again.
    left.erase(drawn);
    return type;
}

}  // namespace

TradingItemsHandler::TradingItemsHandler(engine::AssetRef<TradingItemsDataHolder> tradingItemsData)
    : tradingItemsData(std::move(tradingItemsData)) {
    UpdateTradingItemsData();
}

bool TradingItemsHandler::UpdateTradingItemsData() {
    // Must precede the check of the age: a refresh time one hour ahead would leave 900 + 3600 =
    // 4500 seconds to wait.
    SettleRefreshTime();
    if (!IsTradingItemsDataOutdated()) {
        return false;
    }
    RefreshTradingItemsData();
    return true;
}

// A clock that was ahead once must not keep the boxes as they are until then: they were filled just now.
void TradingItemsHandler::SettleRefreshTime() {
    const engine::DateTime now = engine::Time::UtcNow();
    if (GetTradingItemsData().lastRefreshTime > now) {
        // The getter gives a const reference, so the change is made in a copy and stored as a
        // whole.
        SavedData::TradingItemsDataContainer offers = GetTradingItemsData();
        offers.lastRefreshTime = now;
        Hub().trading.SetTradingItems(std::move(offers));
    }
}

const SavedData::TradingItemsDataContainer& TradingItemsHandler::GetTradingItemsData() const {
    return Hub().trading.TradingItems();
}

double TradingItemsHandler::GetSecondsLeftToRefresh() const {
    // 600 seconds after a refill this gives 300. It falls below zero when a refill is overdue, as
    // it can be while the coins shop is disabled.
    return SECONDS_TO_REFRESH -
           engine::SecondsBetween(GetTradingItemsData().lastRefreshTime, engine::Time::UtcNow());
}

float TradingItemsHandler::GetRefreshProgress() const {
    // With 300 of 900 seconds left this is about 0.67.
    return static_cast<float>(1 - GetSecondsLeftToRefresh() / SECONDS_TO_REFRESH);
}

bool TradingItemsHandler::IsTradingItemsDataOutdated() const {
    // As long as the coins shop is disabled the offers do not count as outdated. The first update
    // after ShopUnlockTutorial has enabled it fills the boxes if their time is up.
    return Hub().IsCoinsShopEnabled() && GetSecondsLeftToRefresh() <= 0;
}

void TradingItemsHandler::RefreshTradingItemsData() {
    SavedData::TradingItemsDataContainer offers;
    // Each tier has one currency for the whole refill, chosen by what the player owns at this
    // moment.
    offers.commonCurrencyType = ChooseCurrency(tradingItemsData->lowerTier.FoodTypes());
    offers.premiumCurrencyType = ChooseCurrency(tradingItemsData->higherTier.FoodTypes());
    offers.lastRefreshTime = engine::Time::UtcNow();

    // One list serves all slots, since DrawClothType removes what it hands out.
    std::vector<SavedData::ClothWeightData> clothTypes =
        SkinManagement::ClothLottery::GetAvailableClothTypes(false);
    // Pets and clothes take turns; which comes first is left to chance.
    bool isPetNext = engine::Random::CoinToss();
    // If a pet comes first, slots 0 and 2 are for pets and 1 and 3 for clothes. Either way each
    // tier gets one slot of each sort.
    for (int slot = 0; slot < MAX_TRADING_ITEMS; ++slot, isPetNext = !isPetNext) {
        // Slots 0 and 1 belong to the lower tier, 2 and 3 to the higher one.
        const bool isCommon = slot < MAX_TRADING_ITEMS / 2;
        const TradingTier& tier = isCommon ? tradingItemsData->lowerTier : tradingItemsData->higherTier;
        const FoodType currency = isCommon ? offers.commonCurrencyType : offers.premiumCurrencyType;
        if (isPetNext) {
            const auto pets = FindOffers(tier.characters, currency, "characters");
            // Without a matching offer the slot gets no entry. The others are not moved up, as
            // each entry carries its own slot number.
            if (!pets.empty()) {
                const TradingCharacterCapsuleData pet = Utils::GetRandomItem(pets);
                offers.characterCapsules.push_back({{slot, pet.price, currency}, pet.pombitType});
            }
        } else if (const auto clothes = FindOffers(tier.clothes, currency, "clothes"); !clothes.empty()) {
            // Drawn only after the tier was found to have clothes for this currency, so no type is
            // used up for nothing.
            if (const std::optional<ClothType> type = DrawClothType(clothTypes)) {
                const TradingClothingCapsuleData cloth = Utils::GetRandomItem(clothes);
                offers.clothingCapsules.push_back({{slot, cloth.price, currency}, cloth.capsuleType, *type});
            }
        }
    }
    // The new set was built from scratch, so offers that nobody took are not carried over.
    Hub().trading.SetTradingItems(std::move(offers));
}

bool TradingItemsHandler::TryTrade(int slotId) {
    // Both are looked up before the trade, because the tracking below needs to know what the box
    // held before it.
    const auto pet = Hub().trading.FindCharacterForTrading(slotId);
    const auto cloth = Hub().trading.FindClothForTrading(slotId);
    if (!SavedData::Trade(slotId)) {
        return false;
    }
    if (pet) {
        Tracking::TrackingManager::TrackTradedItem(engine::NameOf(pet->pombitType), pet->currency);
    } else {
        // A refill puts either a pet or a cloth into a slot, so a trade that worked without a pet
        // was one for a cloth.
        Tracking::TrackingManager::TrackTradedItem(
            engine::NameOf(cloth->capsuleType) + engine::NameOf(cloth->clothType), cloth->currency);
    }
    return true;
}

}  // namespace HubArea
