#include "game/HubArea/Chars/PombitsDetector.h"

#include <limits>

namespace HubArea {

using engine::Vec3;
using PombitsDetector::Pombits;

namespace {

Vec3 PlaceOf(const CharControllerBase& pet) {
    return pet.GetTransform().Position();
}

/// Where it stands, or where it is going.
Vec3 PlaceToBe(const CharControllerBase& pet) {
    return pet.WalkPath().empty() ? PlaceOf(pet) : pet.WalkPath().back();
}

template <class Condition>
Pombits Filter(const Pombits& pombits, const CharControllerBase* ignored, const Condition& isWanted) {
    Pombits found;
    std::ranges::copy_if(pombits, std::back_inserter(found),
                         [&](const CharControllerBase* pet) { return pet != ignored && isWanted(*pet); });
    return found;
}

}  // namespace

CharControllerBase* PombitsDetector::FindPombitOfType(const Pombits& pombits, PombitType kind,
                                                      CharType form) {
    const auto found = std::ranges::find_if(pombits, [&](const CharControllerBase* pet) {
        return pet->pombitType == kind && pet->GetCharType() == form;
    });
    return found == pombits.end() ? nullptr : *found;
}

Pombits PombitsDetector::FindPombitsInCircle(const Pombits& pombits, Vec3 centre, float radius,
                                             const CharControllerBase* ignored) {
    return Filter(pombits, ignored, [&](const CharControllerBase& pet) {
        return glm::distance(PlaceOf(pet), centre) <= radius;
    });
}

Pombits PombitsDetector::FindPombitsInBounds(const Pombits& pombits, const engine::Bounds& bounds,
                                             const CharControllerBase* ignored) {
    return Filter(pombits, ignored, [&](const CharControllerBase& pet) {
        return glm::clamp(PlaceOf(pet), bounds.min, bounds.max) == PlaceOf(pet);
    });
}

CharControllerBase* PombitsDetector::FindClosestPombit(const Pombits& pombits, Vec3 position,
                                                       float maxDistance, const CharControllerBase* ignored) {
    CharControllerBase* best = nullptr;
    float bestDistance = std::numeric_limits<float>::max();
    for (CharControllerBase* pet : pombits) {
        const float distance = glm::distance(PlaceOf(*pet), position);
        if (distance < bestDistance && distance <= maxDistance && pet != ignored) {
            best = pet;
            bestDistance = distance;
        }
    }
    return best;
}

CharControllerBase* PombitsDetector::FindAnyFreePombit(const Pombits& pombits,
                                                       const CharControllerBase* ignored) {
    const auto found = std::ranges::find_if(
        pombits, [&](const CharControllerBase* pet) { return pet != ignored && pet->IsCharacterFree(); });
    return found == pombits.end() ? nullptr : *found;
}

float PombitsDetector::RoomAt(const Pombits& pombits, Vec3 place, const CharControllerBase* ignored,
                              const CharControllerBase* alsoIgnored) {
    float room = std::numeric_limits<float>::max();
    for (const CharControllerBase* pet : pombits) {
        if (pet != ignored && pet != alsoIgnored) {
            room = std::min(room, glm::distance(PlaceToBe(*pet), place));
        }
    }
    return room;
}

}  // namespace HubArea
