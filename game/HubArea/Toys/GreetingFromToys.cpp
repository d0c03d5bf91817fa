#include "game/HubArea/Toys/GreetingFromToys.h"

#include <algorithm>
#include <limits>

#include "game/HubArea/Chars/Intentions/IntentionsManager.h"
#include "game/HubArea/Chars/PombitsDetector.h"
#include "game/HubArea/Chars/PombitsManager.h"
#include "game/HubArea/Toys/ToyBase.h"

namespace HubArea::Toys {

namespace {

/// One of each sort that has an odd number of free pets: the others stay with their twins.
std::vector<CharControllerBase*> FindThoseLeftOver(const PombitsManager& pombits) {
    std::vector<CharControllerBase*> free = pombits.Pombits();
    std::erase_if(free, [](const CharControllerBase* pet) { return !pet->IsCharacterFree(); });
    std::vector<CharControllerBase*> leftOver = free;
    std::erase_if(leftOver, [&free](const CharControllerBase* pet) {
        const auto isOfSameSort = [pet](const CharControllerBase* other) {
            return other->pombitType == pet->pombitType && other->GetCharType() == pet->GetCharType();
        };
        return std::ranges::count_if(free, isOfSameSort) % 2 == 0;
    });
    return leftOver;
}

}  // namespace

void GreetFromToys(const PombitsManager& pombits, const std::vector<engine::Ref<ToyBase>>& toys) {
    constexpr size_t ENOUGH_PETS = 6;  // fewer shall all be there for the player
    constexpr size_t TOYS_IN_USE = 2;
    constexpr float ANYWHERE = std::numeric_limits<float>::max();
    if (pombits.Pombits().size() < ENOUGH_PETS) {
        return;
    }
    std::vector<ToyBase*> nearest;
    for (const auto& toy : toys) {
        if (toy->IsOccupied() || toy->IsAutoOccupancyEnabled()) {
            nearest.push_back(toy.Get());
        }
    }
    std::ranges::sort(nearest, {}, &ToyBase::WayFromMiddleOfView);
    nearest.resize(std::min(nearest.size(), TOYS_IN_USE));
    for (ToyBase* toy : nearest) {
        CharControllerBase* pet = PombitsDetector::FindClosestPombit(
            FindThoseLeftOver(pombits), toy->GetTransform().Position(), ANYWHERE);
        if (pet && !toy->IsOccupied()) {
            pet->Intentions().LeapInto(*toy);
        }
    }
}

}  // namespace HubArea::Toys
