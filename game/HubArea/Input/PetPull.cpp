#include "game/HubArea/Input/PetPull.h"

#include "engine/app/Screen.h"
#include "game/HubArea/Chars/OccupiableObject.h"
#include "game/HubArea/Input/CharDragModule.h"
#include "game/HubArea/Input/TouchTags.h"

namespace HubArea {

using engine::Vec2;

namespace {

// As shares of the screen's height.
constexpr float FINGER_WIDTH = 0.06f;
constexpr float PULL_DISTANCE = 0.12f;  // a quick tap slips by less

}  // namespace

CharControllerBase* PetPull::TryBegin(Vec2 touchPosition) {
    pet = FindPet(touchPosition);
    start = touchPosition;
    return pet.Get();
}

CharControllerBase* PetPull::FindPet(Vec2 touchPosition) const {
    const float finger = FINGER_WIDTH * engine::Screen::Size().y;
    const auto isInObject = [](const CharControllerBase& each) { return each.IsPlacedInOccupiableObject(); };
    for (const Vec2 way : {Vec2(0, 0), {0, 1}, {0, -1}, {1, 0}, {-1, 0}}) {
        if (auto* found = detector.TryGetTouchable<CharControllerBase>(touchPosition + way * finger,
                                                                       TouchTags::CHARACTER, isInObject)) {
            return found;
        }
    }
    return nullptr;
}

bool PetPull::TryPullOut(Vec2 touchPosition) {
    if (pet && !pet->IsPlacedInOccupiableObject()) {
        End();  // it has left by itself
    }
    if (!pet || glm::distance(start, touchPosition) < PULL_DISTANCE * engine::Screen::Size().y ||
        !HasLeftObject(touchPosition)) {
        return false;
    }
    charDrag.BeginDrag(*std::exchange(pet, nullptr), touchPosition);
    return true;
}

bool PetPull::HasLeftObject(Vec2 touchPosition) const {
    const auto isHome = [&](const OccupiableObject& object) { return object.IsOccupiedByChar(*pet); };
    return !detector.TryGetTouchable<OccupiableObject>(touchPosition, TouchTags::OCCUPIABLE_OBJECT, isHome);
}

}  // namespace HubArea
