#include "game/HubArea/Input/PetPull.h"

#include "engine/app/Screen.h"
#include "game/HubArea/Chars/OccupiableObject.h"
#include "game/HubArea/Chars/PombitsManager.h"
#include "game/HubArea/Input/CharDragModule.h"
#include "game/HubArea/Input/TouchTags.h"

namespace HubArea {

using engine::Vec2;

namespace {

// As shares of the screen's height.
constexpr float FINGER_WIDTH = 0.06f;
constexpr float PULL_DISTANCE = 0.12f;  // a quick tap slips by less
constexpr float DISTANCE_TO_TWIN = 0.04f;

}  // namespace

CharControllerBase* PetPull::TryBegin(Vec2 touchPosition) {
    pet = FindPet(touchPosition);
    start = touchPosition;
    return pet.Get();
}

CharControllerBase* PetPull::FindPet(Vec2 touchPosition) const {
    if (auto* found = detector.TryGetTouchable<CharControllerBase>(touchPosition, TouchTags::CHARACTER)) {
        return found;
    }
    const float finger = FINGER_WIDTH * engine::Screen::Size().y;
    const auto isInObject = [](const CharControllerBase& each) { return each.IsPlacedInOccupiableObject(); };
    for (const Vec2 way : {Vec2(0, 1), {0, -1}, {1, 0}, {-1, 0}}) {
        if (auto* found = detector.TryGetTouchable<CharControllerBase>(touchPosition + way * finger,
                                                                       TouchTags::CHARACTER, isInObject)) {
            return found;
        }
    }
    return nullptr;
}

bool PetPull::TryPullOut(Vec2 touchPosition) {
    if (!pet || !HasGoneOn(touchPosition)) {
        return false;
    }
    const Vec2 middle = detector.GetWorldToScreenPosition(pet->GetCenterPosition());
    charDrag.BeginDrag(*std::exchange(pet, nullptr), middle);
    return true;
}

bool PetPull::HasGoneOn(Vec2 touchPosition) const {
    const auto wayFrom = [&](Vec2 place) {
        return glm::distance(place, touchPosition) / engine::Screen::Size().y;
    };
    if (wayFrom(start) < DISTANCE_TO_TWIN) {
        return false;
    }
    const auto isTwinUnderFinger = [&](const CharControllerBase* other) {
        return pet->CanMergePombits(*other) &&
               wayFrom(detector.GetWorldToScreenPosition(other->GetCenterPosition())) < FINGER_WIDTH;
    };
    const auto isHome = [&](const OccupiableObject& object) { return object.IsOccupiedByChar(*pet); };
    return std::ranges::any_of(pet->Services().pombitsManager.Pombits(), isTwinUnderFinger) ||
           (wayFrom(start) >= PULL_DISTANCE &&
            !detector.TryGetTouchable<OccupiableObject>(touchPosition, TouchTags::OCCUPIABLE_OBJECT, isHome));
}

}  // namespace HubArea
