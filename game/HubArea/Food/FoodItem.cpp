#include "game/HubArea/Food/FoodItem.h"

#include "engine/colliders/RoundCollider.h"
#include "engine/draw/Camera.h"
#include "engine/tweens/Swings.h"
#include "game/Enums/FoodType.h"
#include "game/Utils/GlobalConstants.h"

namespace HubArea {

using engine::Ease;
using engine::Vec3;

void FoodItem::Init(FoodType food) {
    if (!initialPosition) {
        initialPosition = GetTransform().Position();
    }
    ResetPosition();
    type = food;
    figure->GetSkeleton().SetSkin(fmt::format("Food/{}", engine::NameOf(food)));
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
    Show("Counter");
}

void FoodItem::Show(std::string_view movement) {
    if (!figure->IsPlaying(movement)) {
        figure->Play(movement, true);
    }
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
    Show("Counter");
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
    figure->PlayOnce("Call", "Counter");
}

bool FoodItem::IsHeldOverPlace() const {
    const engine::Camera& camera = *engine::Camera::Main();
    const engine::Vec2 place = camera.WorldToScreen(*initialPosition);
    const engine::Vec2 edge = camera.WorldToScreen(*initialPosition + Vec3(GetColliderRadius(), 0, 0));
    return glm::distance(engine::Vec2(camera.WorldToScreen(GetTransform().Position())), place) <=
           glm::distance(edge, place);
}

void FoodItem::DragTo(Vec3 position, bool isWelcome) {
    state = FoodItemState::Dragging;
    Show(isWelcome ? "Carried" : "NoThanks");
    GetTransform().SetPosition(position);
}

void FoodItem::ReturnToInitialPosition() {
    constexpr float TIME = 0.45f;
    GetTransform().KillTweens();
    GetTransform().SetScale(1);
    GetTransform().TweenPosition(*initialPosition, TIME).SetEase(Ease::OutSine);
    state = FoodItemState::Ready;
    Show("Counter");
}

void FoodItem::BounceOff(Vec3 droppedAt) {
    constexpr float SHAKE_TIME = 1.1f;
    constexpr float HOP_TIME = 0.6f;
    constexpr float BOUNCE = 0.9f;
    constexpr float SIZE = 1.4f;
    constexpr float WIDTH = 1.7f;  // beside the pet, so that both are seen
    Show("NoThanks");
    const Vec3 home = *initialPosition;
    const Vec3 beside = droppedAt + Vec3(home.x > droppedAt.x ? WIDTH : -WIDTH, 0, 0);
    rotationPivot->KillTweens();
    engine::Tween::Value(
        &*rotationPivot, 0, SHAKE_TIME + HOP_TIME, SHAKE_TIME + HOP_TIME,
        {this,
         [this, droppedAt, beside, home](float second) {
             const float way = std::clamp((second - SHAKE_TIME) / HOP_TIME, 0.0f, 1.0f);
             const float knock = std::clamp(second / (SHAKE_TIME / 2), 0.0f, 1.0f);
             const float height = BOUNCE * 4 * (knock * (1 - knock) + way * (1 - way));
             rotationPivot->SetPosition(glm::mix(glm::mix(droppedAt, beside, knock), home, way) +
                                        Vec3(0, height, 0));
             rotationPivot->SetScale(glm::mix(SIZE, 1.0f, way));
         }})
        .SetEase(Ease::Linear)
        .OnComplete(this, [this] { ResetPosition(); });
}

float FoodItem::GetColliderRadius() const {
    return GetColliderOfType<engine::SphereCollider>()->radius;
}

}  // namespace HubArea
