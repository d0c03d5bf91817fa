#include "game/HubArea/Toys/GreetingFromToys.h"

#include <algorithm>
#include <limits>

#include "game/HubArea/Chars/Intentions/IntentionsManager.h"
#include "game/HubArea/Chars/PombitsDetector.h"
#include "game/HubArea/Chars/PombitsManager.h"
#include "game/HubArea/Toys/ToyBase.h"

namespace HubArea::Toys {

namespace {

constexpr size_t TOYS_IN_USE = 2;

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

/// Those that pets enter by themselves, and those with pets in them; from the middle of the view outwards.
std::vector<ToyBase*> FindNearest(const std::vector<engine::Ref<ToyBase>>& toys) {
    std::vector<ToyBase*> nearest;
    for (const auto& toy : toys) {
        if (toy->IsOccupied() || toy->IsAutoOccupancyEnabled()) {
            nearest.push_back(toy.Get());
        }
    }
    std::ranges::sort(nearest, {}, &ToyBase::WayFromMiddleOfView);
    return nearest;
}

/// The first one, if it may, or else the nearest. False when the toy is taken, or nobody may.
bool TryLetLeapInto(ToyBase& toy, const PombitsManager& pombits, const CharControllerBase* first = nullptr) {
    constexpr float ANYWHERE = std::numeric_limits<float>::max();
    const std::vector<CharControllerBase*> pets = FindThoseLeftOver(pombits);
    if (pets.empty() || toy.IsOccupied()) {
        return false;
    }
    const auto found = std::ranges::find(pets, first);
    CharControllerBase* pet = found != pets.end() ? *found
                                                  : PombitsDetector::FindClosestPombit(
                                                        pets, toy.GetTransform().Position(), ANYWHERE);
    pet->Intentions().LeapInto(toy);
    return true;
}

void Run(CharControllerBase& pet) {
    const std::vector<engine::Vec3> path = pet.WalkPath();
    pet.SetWalkType(WalkType::Run);
    pet.SetWalkPath(path);  // one that walks already changes its pace
}

/// Friends run up to each other: those in view that have nothing to do, the nearest first. False when there
/// are none.
bool LetTalk(const PombitsManager& pombits) {
    constexpr int COUPLES = 2;
    constexpr float NEAR = 8;
    struct Couple {
        float distance;
        CharControllerBase* one;
        CharControllerBase* other;
    };
    std::vector<CharControllerBase*> pets = pombits.Pombits();
    std::erase_if(pets,
                  [](const CharControllerBase* pet) { return !pet->IsCharacterFree() || !pet->IsVisible(); });
    std::vector<Couple> couples;
    for (size_t i = 0; i < pets.size(); ++i) {
        for (size_t j = 0; j < i; ++j) {
            const float distance =
                glm::distance(pets[i]->GetTransform().Position(), pets[j]->GetTransform().Position());
            if (distance < NEAR) {
                couples.push_back({distance, pets[i], pets[j]});
            }
        }
    }
    std::ranges::sort(couples, {}, &Couple::distance);
    int count = 0;
    for (const auto& [distance, one, other] : couples) {
        if (count < COUPLES && one->IsCharacterFree() && one->Intentions().TryTalk(other)) {
            Run(*one);
            Run(*other);
            ++count;
        }
    }
    return count > 0;
}

}  // namespace

void GreetFromToys(const PombitsManager& pombits, const std::vector<engine::Ref<ToyBase>>& toys) {
    constexpr size_t ENOUGH_PETS = 6;  // fewer shall all be there for the player
    if (pombits.Pombits().size() < ENOUGH_PETS) {
        return;
    }
    std::vector<ToyBase*> nearest = FindNearest(toys);
    nearest.resize(std::min(nearest.size(), TOYS_IN_USE));
    for (ToyBase* toy : nearest) {
        TryLetLeapInto(*toy, pombits);
    }
}

bool PlayOn(const PombitsManager& pombits, const std::vector<engine::Ref<ToyBase>>& toys,
            CharControllerBase* newPet) {
    constexpr float IN_VIEW = 0.5f;
    size_t count = 0;
    for (ToyBase* toy : FindNearest(toys)) {
        if (count == TOYS_IN_USE || toy->WayFromMiddleOfView() > IN_VIEW) {
            break;
        }
        if (!toy->isReserved && TryLetLeapInto(*toy, pombits, newPet)) {
            ++count;
        }
    }
    return LetTalk(pombits) || count > 0;
}

}  // namespace HubArea::Toys
