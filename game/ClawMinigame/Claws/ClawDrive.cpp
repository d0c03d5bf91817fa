/*
 * Moves the claw along x with a small state machine: the player's calls set the state, and Update
 * acts on it once a frame. Buttons and swinging out go through DriveOn, which follows the ease
 * curve in the current direction. Touched places and fingers go through DriveTo, which damps
 * towards targetPosition. Both share easeTime, which grows while the claw drives and runs back
 * afterwards, so a longer drive swings out longer. Both end in SetX, which keeps the claw within
 * its bounds.
 */
#include "game/ClawMinigame/Claws/ClawDrive.h"

#include "engine/base/Time.h"

namespace ClawMinigame {

using engine::Vec2;
using engine::Vec3;
using Enums::Directions;

namespace {

constexpr float MOVE_SPEED = 0.4f;  // units in a sixtieth of a second
constexpr float EASE_SPEED = 0.2f;
constexpr float MAX_SPEED = 40;  // on the way to a place, in units a second

}  // namespace

void ClawDrive::Init(Animation::ClawAnimator& newAnimator, const engine::Curve& newEase,
                     engine::Camera& newCamera, Bounds newBounds,
                     engine::AssetRef<Sound::ClawSoundsPackData> newSoundsPack) {
    animator = newAnimator;
    moveEase = newEase;
    camera = newCamera;
    bounds = newBounds;
    soundsPack = std::move(newSoundsPack);
}

// ---- What the player wants

void ClawDrive::MoveToPosition(Vec3 position) {
    // Clamped, because SetX stops at the bounds and a target well beyond them would never count as
    // reached.
    targetPosition = {std::clamp(position.x, bounds.min, bounds.max), position.y, position.z};
    // SmoothDamp carries its velocity from frame to frame, so speed from an earlier drive must not
    // leak into this one.
    velocity = Vec3(0);
    StartMoving(targetPosition.x < Place().Position().x ? Directions::Left : Directions::Right,
                States::MovingToPosition);
}

void ClawDrive::StartMoving(Directions newDirection, States newState) {
    direction = newDirection;
    easeTime = 0;
    animator->PlayMoveAnimation(direction);
    moveSound.Start(soundsPack);
    state = newState;
}

void ClawDrive::Stop() {
    if (IsMoving()) {
        animator->PlayStopAnimation();
        moveSound.FadeOut();
        // easeTime and direction are kept, as ProcessStopping swings the claw out from them.
        state = States::Stopping;
    }
}

// Plays no animation, because the claw's owner starts its own for a grab or a transition.
void ClawDrive::Halt() {
    moveSound.FadeOut();
    easeTime = 0;
    state = States::Stopped;
}

void ClawDrive::Rest(States newState) {
    animator->PlayIdleAnimation();
    state = newState;
}

void ClawDrive::BeginDrag(Vec2 finger) {
    const bool isOnItsWay = state == States::MovingToPosition;  // and goes on to the same place
    // A drive by button, or a drag that is already under way, is not taken over.
    if (IsMoving() && !isOnItsWay) {
        return;
    }
    if (!isOnItsWay) {
        // With its own place as the target, the claw stays put until the finger moves.
        targetPosition = Place().Position();
        velocity = Vec3(0);
    }
    inputPosition = finger;
    state = States::BeginDragging;
}

void ClawDrive::Drag(Vec2 finger) {
    constexpr float DRAG_DISTANCE_THRESHOLD = 0.01f;
    constexpr float MOVE_ANIM_DISTANCE_THRESHOLD = 4.5f;
    const Directions side = Place().Position().x > targetPosition.x ? Directions::Left : Directions::Right;
    // inputPosition is renewed at each call, so this is the finger's step since the last event,
    // not since the drag began.
    const float distance = std::abs(finger.x - inputPosition.x);
    if (state == States::Dragging && side != direction) {
        easeTime = 0;
        direction = side;
        animator->PlayMoveAnimation(direction);
    } else if (state == States::BeginDragging && distance > DRAG_DISTANCE_THRESHOLD) {
        easeTime = 0;
        direction = side;
        // A small first step, say 2 pixels, already drags the claw, but without the move animation
        // and sound.
        if (distance > MOVE_ANIM_DISTANCE_THRESHOLD) {
            animator->PlayMoveAnimation(direction);
            moveSound.Start(soundsPack);
        }
        targetPosition = FingerPosition();
        state = States::Dragging;
    }
    inputPosition = finger;
}

void ClawDrive::EndDrag() {
    // Holds for a drive by button or to a place as well, so lifting the finger ends these too.
    if (IsMoving()) {
        moveSound.FadeOut();
        Rest(States::Stopping);
    }
}

// ---- Driving

void ClawDrive::Update() {
    switch (state) {
        case States::Moving:
            DriveOn(IncreaseMovementEase());
            break;
        case States::MovingToPosition:
            ProcessMovingToPosition();
            break;
        case States::BeginDragging:
            // The returned ease is not needed, as DriveTo has its own damping. What counts is that
            // easeTime runs down: the longer the finger rests, the less the claw swings out.
            TryDecreaseMovementEase();
            DriveTo(targetPosition.x);
            break;
        case States::Dragging:
            ProcessDragging();
            break;
        case States::Stopping:
            ProcessStopping();
            break;
        case States::Stopped:
            break;
    }
}

void ClawDrive::ProcessMovingToPosition() {
    IncreaseMovementEase();
    if (HasArrived()) {
        moveSound.FadeOut();
        Rest(States::Stopping);
    }
    DriveTo(targetPosition.x);
}

void ClawDrive::ProcessDragging() {
    constexpr float EASE_TIME_DRAG_THRESHOLD = 0.015f;
    IncreaseMovementEase();
    // easeTime reaches 0.015 after 0.075 seconds, at 0.2 a second. Until then a drag that has just
    // begun close to the finger is not taken for one that has arrived.
    if (easeTime >= EASE_TIME_DRAG_THRESHOLD && HasArrived()) {
        easeTime = 0;  // let go now, it stays where it is
        Rest(States::BeginDragging);
    }
    // Worked out anew each frame, so the target stays under the finger even when no drag event
    // comes.
    targetPosition = FingerPosition();
    DriveTo(targetPosition.x);
}

void ClawDrive::ProcessStopping() {
    constexpr float SPEED = 1.5f;
    // Runs back 1.5 times as fast as it grew: from an easeTime of 0.3 the claw stands after about
    // 1 second.
    const std::optional<float> ease = TryDecreaseMovementEase(SPEED);
    if (!ease) {
        state = States::Stopped;
    }
    DriveOn(ease.value_or(0));
}

float ClawDrive::IncreaseMovementEase() {
    // Past the end of the curve the claw keeps full speed, whatever the curve's last value is.
    if (easeTime >= 1) {
        return 1;
    }
    const float ease = moveEase.At(easeTime);
    easeTime += engine::Time::Delta() * EASE_SPEED;
    return ease;
}

std::optional<float> ClawDrive::TryDecreaseMovementEase(float multiplier) {
    // The last step may take easeTime below 0; the next call then reports the end.
    if (easeTime < 0) {
        return std::nullopt;
    }
    const float ease = moveEase.At(easeTime);
    easeTime -= engine::Time::Delta() * EASE_SPEED * multiplier;
    return ease;
}

void ClawDrive::DriveOn(float ease) {
    const float speed = ease * MOVE_SPEED;
    // Scaled by the frame time: at full ease, a frame of one STEP moves 0.4 and one twice as long
    // 0.8.
    const float way = speed * engine::Time::Delta() / engine::Time::STEP;
    SetX(Place().Position().x + (direction == Directions::Right ? way : -way));
    // While the claw swings out, the fade sets the sound's speed, and a second value here would
    // work against it.
    if (IsMoving()) {
        moveSound.Update(speed);
    }
}

void ClawDrive::DriveTo(float x) {
    constexpr float SMOOTH_TIME = 0.2f;
    const Vec3 now = Place().Position();
    SetX(engine::SmoothDamp(now, Vec3(x, now.y, now.z), velocity, SMOOTH_TIME, MAX_SPEED,
                            engine::Time::Delta())
             .x);
    if (IsMoving()) {
        // Halved to stay near the range of DriveOn: 20 units a second give 0.25, the top speed
        // 0.5.
        moveSound.Update(std::abs(velocity.x) / MAX_SPEED * 0.5f);
    }
}

void ClawDrive::SetX(float x) {
    const Vec3 now = Place().Position();
    Place().SetPosition({std::clamp(x, bounds.min, bounds.max), now.y, now.z});
}

bool ClawDrive::HasArrived() const {
    constexpr float DISTANCE = 0.5f;
    return std::abs(targetPosition.x - Place().Position().x) < DISTANCE;
}

Vec3 ClawDrive::FingerPosition() const {
    // The depth is the distance from the camera to the plane z = 0, for example 10 for a camera at
    // z = -10.
    return camera->ScreenToWorld({inputPosition, -camera->GetTransform().Position().z});
}

}  // namespace ClawMinigame
