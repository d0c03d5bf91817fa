/*
 * Keeps the food offers of one area's shop in two lists, one for character capsules and one for
 * clothing capsules, saved together under one key. Lookups and removal go by slot id, and both
 * ways of changing the offers write the whole container.
 */
#include "game/SavedData/AreaTrading.h"

#include "game/Enums/ClothType.h"
#include "game/Enums/FoodType.h"
#include "game/Enums/PombitType.h"
#include "game/SavedData/SavedRecords.h"

#include <algorithm>

namespace SavedData {

namespace {

constexpr const char* TRADING_ITEMS = "TradingItems";

// Hands out a copy, so an offer that was found stays usable after RemoveFromTradingData has erased
// it from the list.
template <class Offer>
std::optional<Offer> FindOffer(const std::vector<Offer>& offers, int slotId) {
    const auto found = std::ranges::find(offers, slotId, &Offer::slotId);
    return found == offers.end() ? std::nullopt : std::optional(*found);
}

}  // namespace

AreaTrading::AreaTrading(HubAreaType area)
    : DataManagerBase(area),
      offers(GetFromPropertyJson<TradingItemsDataContainer>(GetSaveKey(TRADING_ITEMS))) {}

void AreaTrading::SetTradingItems(TradingItemsDataContainer newOffers) {
    offers = std::move(newOffers);
    SetAsPropertyJson(GetSaveKey(TRADING_ITEMS), offers);
}

std::optional<TradingCharacterCapsuleData> AreaTrading::FindCharacterForTrading(int slotId) const {
    return FindOffer(offers.characterCapsules, slotId);
}

std::optional<TradingClothingCapsuleData> AreaTrading::FindClothForTrading(int slotId) const {
    return FindOffer(offers.clothingCapsules, slotId);
}

void AreaTrading::RemoveFromTradingData(int slotId) {
    // Compares through the shared base, so one test serves both lists and the caller need not know
    // which sort the slot holds.
    const auto isInSlot = [&](const TradingItemDataBase& offer) { return offer.slotId == slotId; };
    std::erase_if(offers.characterCapsules, isInSlot);
    std::erase_if(offers.clothingCapsules, isInSlot);
    SetAsPropertyJson(GetSaveKey(TRADING_ITEMS), offers);
}

}  // namespace SavedData
