/*
 * Moves a round body through the heap and, apart from it, the pictures that are its children.
 * SetPhysicsType begins each new state at rest and without gravity, and UpdateManually then lets
 * gravity grow. MovePicture and Toss shift only the children, while the body stays in the heap;
 * restingPictures is filled as long as they are away, and RestPicture empties it. Deactivate makes
 * the body static, which the other methods read as gone.
 */
#include "game/ClawMinigame/Items/ItemBase.h"

#include "engine/base/Time.h"
#include "game/ClawMinigame/Data/GameConfig.h"

namespace ClawMinigame {

using engine::BodyType;
using engine::Vec2;
using engine::Vec3;

void ItemBase::OnCreated() {
    circleCollider->Touched.Subscribe(this, &ItemBase::OnTouched);
}

void ItemBase::Init(const GameConfig& config, std::optional<HubAreaType> newArea) {
    // Has to be set before the first UpdateManually: until then the limit is zero, which would
    // stop every movement up or to the right.
    maxVelocity = config.maxVelocity;
    maxGravityScale = config.maxGravityScale;
    gravityUpdateSpeed = config.gravityUpdateSpeed;
    gravityUpdateDelay = config.gravityUpdateDelay;
    area = newArea;
}

CollectedItemData ItemBase::MakePrize() const {
    return {.name = PrizeName(),
            .type = type,
            .size = size,
            .position = Vec2(GetTransform().Position()),
            .customData = CustomData(),
            .graphicData = GraphicData()};
}

// ---- How it moves

void ItemBase::UpdateManually() {
    const float gravity = rigidBody->GravityScale();
    // Gravity begins to grow only after the delay, counted from the last change of type, and stops
    // at the maximum.
    if (rigidBody->Type() == BodyType::Dynamic && gravity < maxGravityScale &&
        secondsInPhysicsType >= gravityUpdateDelay) {
        rigidBody->SetGravityScale(
            std::min(gravity + engine::Time::Delta() * gravityUpdateSpeed, maxGravityScale));
    }
    secondsInPhysicsType += engine::Time::Delta();
    if (!rigidBody->IsAsleep()) {
        const Vec2 velocity = rigidBody->Velocity();
        if (velocity.x > maxVelocity.x || velocity.y > maxVelocity.y) {
            rigidBody->SetVelocity(glm::min(velocity, maxVelocity));
        }
    }
    // Undoes any other scale, such as the one that ItemBubble::Init gives. An item that shrinks in
    // Deactivate would be set back to full size by each call.
    if (GetTransform().LocalScale() != Vec3(1)) {
        GetTransform().SetScale(1);
    }
}

void ItemBase::SetPhysicsType(BodyType newType) {
    if (newType == rigidBody->Type()) {
        return;
    }
    // Velocity, spin and gravity are lost here, so whoever wants to set them must do it after the
    // change of type. With the same type nothing is reset.
    secondsInPhysicsType = 0;
    rigidBody->SetVelocity(Vec2(0));
    rigidBody->SetSpin(0);
    rigidBody->SetGravityScale(0);
    rigidBody->SetType(newType);
}

void ItemBase::SetPosition(Vec2 position) {
    GetTransform().SetPosition({position, GetTransform().Position().z});
}

void ItemBase::SetGravityScale(float scale) {
    // This is scale * (1 - mass): with scale 2, a mass of 0.25 leaves 1.5 and a mass of 1 leaves
    // nothing.
    rigidBody->SetGravityScale(std::min(scale - rigidBody->Mass() * scale, maxGravityScale));
}

void ItemBase::AddExplosionForce(float force, float radius, Vec2 point) {
    constexpr float SAME_PLACE = 0.0001f;
    FallAtOnce();
    const Vec2 way = Vec2(GetTransform().Position()) - point;
    const float distance = glm::length(way);
    // What lies in the very middle is thrown up, since no direction leads away from there.
    const Vec2 direction = distance < SAME_PLACE ? Vec2(0, 1) : way / distance;
    const float share = engine::Clamp01(1 - distance / radius);
    // The mass is a factor so that heavy items are driven off as quickly as light ones. With
    // radius 4, distance 1, mass 0.5 and force 2 the share is 0.75 and the push 4 * 0.75 * 0.5 * 2
    // = 3. Beyond the radius the push is zero, but gravity is at its full strength all the same.
    rigidBody->Push(direction * (radius * share * rigidBody->Mass() * force));
}

void ItemBase::MovePicture(Vec2 offset, float turn, float stretch) {
    const auto& pictures = Owner().Children();
    // Recorded only on the first call. Later calls start from these values again, so offsets and
    // stretches do not add up from frame to frame.
    if (restingPictures.empty()) {
        for (const auto& each : pictures) {
            restingPictures.push_back(
                {each->GetTransform().LocalPosition(), each->GetTransform().LocalScale()});
        }
    }
    // The offset is meant in the directions of the world, but the pictures turn with the item.
    // Turning it back keeps "up" upwards while the item rolls.
    const Vec3 way = glm::inverse(GetTransform().Rotation()) * Vec3(offset, 0);
    const engine::Quaternion spin = engine::FromEuler({0, 0, turn});
    // Taller means narrower by the same factor: a stretch of 1.25 gives a width of 0.8. It must
    // not be zero.
    const Vec3 size(1 / stretch, stretch, 1);
    // Children may have come or gone since the recording.
    const size_t count = std::min(pictures.size(), restingPictures.size());
    for (size_t i = 0; i < count; ++i) {
        engine::Transform& picture = pictures[i]->GetTransform();
        picture.SetLocalPosition(way + spin * (size * restingPictures[i].position));
        picture.SetLocalRotation(spin);
        picture.SetScale(size * restingPictures[i].scale);
    }
}

void ItemBase::RestPicture() {
    if (!restingPictures.empty()) {
        // Place and scale return to what was recorded, but the local rotation becomes none, so
        // pictures are expected to rest unturned.
        MovePicture(Vec2(0), 0);
        restingPictures.clear();
    }
}

void ItemBase::Toss(Vec2 leap) {
    constexpr float SECONDS_PER_ROOT = 0.62f;
    constexpr float FULL_TURN = 360;
    constexpr float SIDEWAYS_FIRST = 1.7f;  // or it would come back on the way that it went
    if (!restingPictures.empty()) {
        return;
    }
    const float turn = leap.x > 0 ? -FULL_TURN : FULL_TURN;
    // Fills restingPictures at once, so that a second Toss is turned away even before the first
    // step of the tween.
    MovePicture(Vec2(0), 0);
    engine::Tween::Value(
        this, 0, 1, SECONDS_PER_ROOT * std::sqrt(leap.y),
        {this,
         [this, leap, turn](float way) {
             // A parabola that is 0 at both ends and 1 in the middle, which is why the tween
             // itself runs evenly. The factor (1 - way) puts the farthest point sideways at a
             // third of the time, where 1.7 makes it about leap.x; the full turn ends upright, so
             // RestPicture causes no jump.
             const float height = 4 * way * (1 - way);
             MovePicture({leap.x * height * SIDEWAYS_FIRST * (1 - way), leap.y * height}, turn * way);
         }})
        .SetEase(engine::Ease::Linear)
        .OnComplete(this, &ItemBase::RestPicture);
    OnTossed();
}

void ItemBase::OnTouched(engine::BodyShape&) {
    const std::string& tag = Owner().tag;
    if (!IsStatic() && (tag == "Collectable" || tag == "Blocker")) {
        CollisionEntered.Raise(*this);
    }
}

// ---- What becomes of it

void ItemBase::Deactivate(bool isAnimated) {
    if (IsStatic()) {
        return;
    }
    // It counts as gone from here on, even while it is still seen shrinking, and a second call
    // returns above.
    SetPhysicsType(BodyType::Static);
    GetTransform().SetScale(1);
    circleCollider->SetEnabled(false);
    if (isAnimated) {
        GetTransform().KillTweens();
        GetTransform().TweenScale(0, hideTime).SetEase(hideEase).OnComplete(this, &ItemBase::Hide);
    }
}

void ItemBase::ToggleObstacleDebuff(ObstacleType obstacle, bool isOn) {
    constexpr float FADE_TIME = 1;
    if (obstacle == ObstacleType::IceBlock) {
        engine::SpriteRenderer& overlay = *freezeOverlay;
        // Ends a fade that still runs; otherwise an earlier fade-out could switch the overlay off
        // after the item has been frozen again.
        overlay.KillTweens();
        engine::Tween fade = overlay.TweenAlpha(isOn ? 1 : 0, FADE_TIME);
        if (isOn) {
            overlay.Owner().SetActive(true);
        } else {
            fade.OnComplete(&overlay, [&overlay] { overlay.Owner().SetActive(false); });
        }
    }
    // Changes at once, without waiting for the fade. Only one obstacle is remembered, so a new one
    // replaces the last.
    debuffType = isOn ? std::optional(obstacle) : std::nullopt;
}

}  // namespace ClawMinigame
