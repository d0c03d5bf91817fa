/*
 * Carries a cloth under the finger from Take until the drag ends, then raises one of two events,
 * depending on whether a pet is there. Take makes itself the target of the running drag, so the
 * moves and the end of a drag that began on the shelf arrive here.
 */
#include "game/DressUp/Interface/HeldCloth.h"

#include "engine/app/Screen.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/PointerEvents.h"
#include "game/DressUp/CharacterAnimationsController.h"

namespace DressUp {

using engine::Ease;

namespace {

// Who puts a hat on a head holds it above, and shoes below the feet. So a pet also counts that is this far
// below the finger.
bool IsOverPet(engine::Vec2 point) {
    // On a screen 1000 high this tries the finger's own point, 90 and 180 below it, and 80 above
    // it.
    constexpr float REACH[] = {0, 0.09f, 0.18f, -0.08f};  // of the screen's height
    return std::ranges::any_of(REACH, [point](float below) {
        const engine::PointerHit hit =
            engine::PointerEvents::HitAt(point - engine::Vec2(0, below * engine::Screen::Size().y));
        return hit && hit.object->Get<CharacterAnimationsController>();
    });
}

}  // namespace

void HeldCloth::Take(engine::AssetRef<ClothData> newCloth, engine::PointerEvent& event) {
    constexpr float SIZE_ON_SHELF = 0.7f;
    constexpr float SIZE = 1.8f;
    constexpr float GROWING_TIME = 0.25f;
    constexpr float ANGLE = 9;
    constexpr float SWINGING_TIME = 0.4f;
    cloth = std::move(newCloth);
    picture->sprite = engine::Assets::Load<engine::Texture>(cloth->iconPath);
    engine::RectTransform& place = picture->GetRect();
    place.SetSize(cloth->iconSize);
    place.KillTweens();
    place.SetScale(SIZE_ON_SHELF);
    place.TweenScale(SIZE, GROWING_TIME).SetEase(Ease::OutBack);
    place.SetLocalEuler({0, 0, -ANGLE});
    // It swings from -9 to 9 degrees and back without end, until OnEndDrag kills the tweens.
    place.TweenLocalEuler({0, 0, ANGLE}, SWINGING_TIME)
        .SetEase(Ease::InOutSine)
        .SetLoops(-1, engine::Loop::Yoyo);
    Owner().SetActive(true);
    event.dragTarget = Owner();
}

void HeldCloth::OnDrag(engine::PointerEvent& event) {
    const engine::RectTransform& parent = engine::RectOf(*Owner().Parent());
    const auto* canvas = Owner().GetInParents<engine::Canvas>();
    // When the ray gives no point on the parent, the cloth stays where it was.
    if (const auto point = engine::PointOn(parent, canvas->RayThrough(event.position))) {
        GetTransform().SetLocalPosition({*point, 0});
    }
}

void HeldCloth::OnEndDrag(engine::PointerEvent& event) {
    // Comes before the event, so whoever handles it already finds IsHeld false.
    Owner().SetActive(false);
    picture->GetRect().KillTweens();
    (IsOverPet(event.position) ? DroppedOnPet : DroppedElsewhere).Raise(cloth, GetTransform().Position());
}

}  // namespace DressUp
