#include "game/HubArea/Food/FoodItem.h"

#include "engine/colliders/RoundCollider.h"
#include "engine/draw/Camera.h"
#include "engine/tweens/Swings.h"
#include "game/Utils/GlobalConstants.h"

namespace HubArea {

using engine::Ease;
using engine::Vec3;

void FoodItem::Init(FoodType food, engine::AssetRef<engine::Texture> picture) {
    if (!initialPosition) {
        initialPosition = GetTransform().Position();
    }
    ResetPosition();
    type = food;
    spriteRenderer->sprite = std::move(picture);
    PlayAppearAnimation();
}

void FoodItem::Disable() {
    ToggleInteractableCollider(false);
    Owner().SetActive(false);
    state = FoodItemState::Disabled;
}

void FoodItem::PlayAppearAnimation() {
    constexpr float INIT_OFFSET = 0.8f;
    constexpr float TIME = 0.65f;
    ToggleInteractableCollider(false);
    GetTransform().SetPosition(*initialPosition + Vec3(0, INIT_OFFSET, INIT_OFFSET));
    GetTransform()
        .TweenPosition(*initialPosition, TIME)
        .SetEase(Ease::OutBounce)
        .OnUpdate(this, &FoodItem::SquashCounter);
    engine::PunchScale(GetTransform(), punchScale, TIME).OnEnd(this, [this] {
        ToggleInteractableCollider(true);
    });
    Owner().SetActive(true);
    state = FoodItemState::Ready;
    roll->SetEnabled(true);
}

void FoodItem::SquashCounter() {
    constexpr float LANDING_DISTANCE = 0.22f;
    constexpr float TIME = 0.65f;
    engine::Transform& station = *GetTransform().Parent()->Parent();
    if (glm::distance(GetTransform().Position(), *initialPosition) < LANDING_DISTANCE &&
        !station.IsTweening()) {
        ScalableTransform().SetScale(1);
        engine::PunchScale(station, stretchScale, TIME, {.vibrato = 5, .elasticity = 0.75f});
    }
}

void FoodItem::ResetPosition() {
    if (!initialPosition) {
        return;
    }
    GetTransform().KillTweens();
    GetTransform().SetScale(1);
    GetTransform().SetPosition(*initialPosition);
    rotationPivot->KillTweens();
    rotationPivot->SetScale(1);
    rotationPivot->SetLocalPosition(Vec3(0));
    rotationPivot->SetRotation(Utils::HUB_CAMERA_ROTATION);
}

void FoodItem::PlayShakeAnimation() {
    constexpr float TIME = 0.7f;
    constexpr float SCALE_AMOUNT = 0.04f;
    ResetPosition();
    engine::ShakeRotation(*rotationPivot, rotationStrength, TIME);
    engine::ShakeScale(*rotationPivot, Vec3(SCALE_AMOUNT), TIME);
}

void FoodItem::HopTowards(Vec3 eater) {
    constexpr float WIDTH = 0.8f;
    constexpr float TIME = 0.18f;
    constexpr int LEAPS = 3;
    constexpr Vec3 STRETCH{-0.2f, 0.25f, 0};
    const Vec3 way = eater - *initialPosition;
    const engine::Vec2 seen = glm::normalize(engine::Vec2(way.x, way.z));
    rotationPivot->KillTweens();
    rotationPivot->SetScale(1);
    rotationPivot->SetLocalPosition(Vec3(0));
    rotationPivot->TweenLocalPosition(Vec3(seen * WIDTH, -WIDTH), TIME)
        .SetEase(Ease::OutQuad)
        .SetLoops(2 * LEAPS, engine::Loop::Yoyo);
    engine::PunchScale(*rotationPivot, STRETCH, 2 * LEAPS * TIME);
}

bool FoodItem::IsHeldOverPlace() const {
    const engine::Camera& camera = *engine::Camera::Main();
    const engine::Vec2 place = camera.WorldToScreen(*initialPosition);
    const engine::Vec2 edge = camera.WorldToScreen(*initialPosition + Vec3(GetColliderRadius(), 0, 0));
    return glm::distance(engine::Vec2(camera.WorldToScreen(GetTransform().Position())), place) <=
           glm::distance(edge, place);
}

void FoodItem::DragTo(Vec3 position) {
    state = FoodItemState::Dragging;
    roll->SetEnabled(false);
    GetTransform().SetPosition(position);
}

void FoodItem::ReturnToInitialPosition() {
    constexpr float TIME = 0.45f;
    GetTransform().KillTweens();
    GetTransform().SetScale(1);
    GetTransform().TweenPosition(*initialPosition, TIME).SetEase(Ease::OutSine);
    state = FoodItemState::Ready;
    roll->SetEnabled(true);
}

float FoodItem::GetColliderRadius() const {
    return GetColliderOfType<engine::SphereCollider>()->radius;
}

}  // namespace HubArea
