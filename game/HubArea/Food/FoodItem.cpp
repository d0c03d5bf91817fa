/*
 * Moves a piece of food as it drops in, is dragged, glides home, shakes, calls out or is headed
 * back by a pet. The piece's own transform holds where it really is, while rotationPivot carries
 * what is seen of it, so the picture can still be flying when the piece is back. Init comes first,
 * since it stores the initialPosition that the other movements start from or return to. The
 * sorting order IN_FRONT doubles as the sign that a bounce is still running.
 */
#include "game/HubArea/Food/FoodItem.h"

#include "engine/colliders/RoundCollider.h"
#include "engine/draw/Camera.h"
#include "engine/tweens/Swings.h"
#include "game/Enums/FoodType.h"
#include "game/Utils/GlobalConstants.h"

namespace HubArea {

using engine::Ease;
using engine::Vec3;

namespace {

constexpr int IN_FRONT = 1;  // of pets and toys, and still below what is lifted over the dimmed world

}  // namespace

void FoodItem::Init(FoodType food) {
    // Read only for the first piece: by the next Init the transform may be wherever the last one
    // was dragged.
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

// The state is Ready as soon as the fall begins, but the collider stays off until the punch ends,
// so nobody grabs a falling piece.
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
    // A drag asks for the same movement again and again; restarting it each time would hold it at
    // its beginning.
    if (!figure->IsPlaying(movement)) {
        figure->Play(movement, true);
    }
}

void FoodItem::SquashCounter() {
    constexpr float LANDING_DISTANCE = 0.22f;
    constexpr float TIME = 0.65f;
    engine::Transform& station = *GetTransform().Parent()->Parent();
    // Checked at each update of the fall, which is about 1.13 long (0.8 along both y and z). The
    // punch outlasts the rest of the fall, so later bounces find the station still tweening and
    // don't add another.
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
    // A higher order was set for some other reason, so it stays.
    if (SortingOrder() == IN_FRONT) {
        SetSortingOrder(0);
    }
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
    if (SortingOrder() == IN_FRONT) {
        return;  // it is still in the air
    }
    const Vec3 way = eater - *initialPosition;
    const engine::Vec2 seen = glm::normalize(engine::Vec2(way.x, way.z));
    rotationPivot->KillTweens();
    rotationPivot->SetScale(1);
    rotationPivot->SetLocalPosition(Vec3(0));
    // Six passes of 0.18 s make three leaps in 1.08 s, and the even number ends them back at zero.
    // The way's z serves as local y, so an eater further along z makes it leap upwards.
    rotationPivot->TweenLocalPosition(Vec3(seen * WIDTH, -WIDTH), TIME)
        .SetEase(Ease::OutQuad)
        .SetLoops(2 * LEAPS, engine::Loop::Yoyo);
    engine::PunchScale(*rotationPivot, STRETCH, 2 * LEAPS * TIME);
    figure->PlayOnce("Call", "Counter");
}

// Compares distances on the screen, so that a piece held nearer to the camera still counts. If the
// collider's edge appears 60 from the place, a piece seen 50 away is over it, one 70 away is not.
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

// Leaves rotationPivot alone, so a bounce can be seen meanwhile. BounceOff has to come after this
// call, because Show would replace "HeadedBack".
void FoodItem::ReturnToInitialPosition() {
    constexpr float TIME = 0.45f;
    GetTransform().KillTweens();
    GetTransform().SetScale(1);
    GetTransform().TweenPosition(*initialPosition, TIME).SetEase(Ease::OutSine);
    state = FoodItemState::Ready;
    Show("Counter");
}

// Moves rotationPivot in world space and touches neither the state nor the piece's own transform,
// which is why droppedAt is passed in.
void FoodItem::BounceOff(Vec3 droppedAt, Vec3 head, Vec3 pet, std::optional<Vec3> eater) {
    // The seconds when it has met the head, landed beside the pet, rolls on, has been with the eater, and is
    // at home. The figure's movements keep to them.
    constexpr float HIT = 0.08f;
    constexpr float LANDED = 0.74f;
    constexpr float ROLLS = 1;
    constexpr float LEAVES = 2.4f;
    constexpr float HOME = 2.85f;
    constexpr float SIZE = 1.2f;
    constexpr float HIGH = 3.2f;
    constexpr float HOP = 0.9f;
    constexpr float FURTHEST = 4;
    constexpr float FULL_TURN = 360;
    const Vec3 home = *initialPosition;
    // It lands on the side that faces the eater, or home if there is none, and stops on the
    // eater's near side. With the pet at x 0 and the eater at x 6, it rolls from 1.8 to 4.2.
    const float side = eater.value_or(home).x > pet.x ? 1.0f : -1.0f;
    const auto placeBeside = [](Vec3 who, float side) {
        constexpr Vec3 BESIDE{1.8f, 0.5f, -1};
        return Vec3(who.x, 0, who.z) + BESIDE * Vec3(side, 1, 1);
    };
    const Vec3 beside = placeBeside(pet, side);
    const Vec3 way = eater ? placeBeside(*eater, -side) - beside : Vec3(0);
    // Rolls 4 at most: a way of 8 is halved, one of 2 is kept, and a zero way divides by 4 rather
    // than by 0.
    const Vec3 goal = beside + way * (FURTHEST / std::max(FURTHEST, glm::length(way)));
    rotationPivot->KillTweens();
    figure->Play("HeadedBack");
    SetSortingOrder(std::max(SortingOrder(), IN_FRONT));
    // The value runs from 0 to HOME in HOME seconds with linear easing, so it is the time elapsed.
    // Belonging to rotationPivot, it ends when ResetPosition kills that one's tweens.
    engine::Tween::Value(
        &*rotationPivot, 0, HOME, HOME,
        {this,
         [this, droppedAt, head, beside, goal, home, side](float second) {
             const auto share = [second](float from, float to) {
                 return engine::Clamp01((second - from) / (to - from));
             };
             const float flight = share(HIT, LANDED);
             const float roll = share(ROLLS, TIME_TO_EATER);
             const float leave = share(LEAVES, HOME);
             // 4t(1 - t) is 0 at both ends and 1 in the middle, so the flight peaks at 3.2 and the
             // hop home at 0.9.
             const float height = 4 * (HIGH * flight * (1 - flight) + HOP * leave * (1 - leave));
             const Vec3 start = glm::mix(droppedAt, head, share(0, HIT));
             const Vec3 floor = glm::mix(glm::mix(start, beside, flight), goal, roll);
             rotationPivot->SetPosition(glm::mix(floor, home, leave) + Vec3(0, height, 0));
             // One full turn in flight and one while rolling, so it ends upright.
             rotationPivot->SetRotation(Utils::HUB_CAMERA_ROTATION *
                                        engine::FromEuler({0, 0, -side * FULL_TURN * (flight + roll)}));
             rotationPivot->SetScale(glm::mix(SIZE, 1.0f, leave));
         }})
        .SetEase(Ease::Linear)
        .OnComplete(this, [this] { ResetPosition(); });
}

float FoodItem::GetColliderRadius() const {
    return GetColliderOfType<engine::SphereCollider>()->radius;
}

}  // namespace HubArea
