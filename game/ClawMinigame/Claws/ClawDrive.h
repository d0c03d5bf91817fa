#pragma once

#include <optional>

#include "engine/draw/Camera.h"
#include "game/Animation/Claw/ClawAnimator.h"
#include "game/ClawMinigame/Claws/ClawMoveSound.h"

namespace ClawMinigame {

/// Drives a claw along the top of the machine: by buttons, to a touched place, or under a finger. Whoever
/// owns it decides when the claw may drive at all.
class ClawDrive : public engine::Tracked {
public:
    /// Places on the x axis.
    struct Bounds {
        float min = 0;
        float max = 0;
    };
    /// The ease tells how fast the claw is after so many times five seconds, as a share of its highest speed.
    void Init(Animation::ClawAnimator& newAnimator, const engine::Curve& newEase, engine::Camera& newCamera,
              Bounds newBounds, engine::AssetRef<Sound::ClawSoundsPackData> newSoundsPack);

    bool IsMoving() const { return state <= States::Dragging; }
    Enums::Directions Direction() const { return direction; }

    void MoveToPosition(engine::Vec3 position);
    void Move(Enums::Directions newDirection) { StartMoving(newDirection, States::Moving); }
    /// The button was let go: the claw swings out.
    void Stop();
    /// Stands still at once.
    void Halt();

    // The finger is told in pixels.
    void BeginDrag(engine::Vec2 finger);
    void Drag(engine::Vec2 finger);
    void EndDrag();

    /// Once a frame.
    void Update();

private:
    enum class States {
        Moving,            // by a button
        MovingToPosition,  // to a touched place
        BeginDragging,     // under a finger that rests
        Dragging,
        Stopping,
        Stopped
    };

    void StartMoving(Enums::Directions newDirection, States newState);
    void Rest(States newState);

    void ProcessMovingToPosition();
    void ProcessDragging();
    void ProcessStopping();
    float IncreaseMovementEase();
    /// Nothing once it stands.
    std::optional<float> TryDecreaseMovementEase(float multiplier = 1);
    void DriveOn(float ease);
    void DriveTo(float x);
    void SetX(float x);

    engine::Transform& Place() const { return animator->GetTransform(); }
    bool HasArrived() const;
    engine::Vec3 FingerPosition() const;

    engine::Ref<Animation::ClawAnimator> animator;
    engine::Curve moveEase;
    engine::Ref<engine::Camera> camera;
    Bounds bounds;
    engine::AssetRef<Sound::ClawSoundsPackData> soundsPack;

    States state = States::Stopped;
    Enums::Directions direction{};
    float easeTime = 0;
    engine::Vec3 velocity{0};
    engine::Vec2 inputPosition{0};  // of the finger
    engine::Vec3 targetPosition{0};
    ClawMoveSound moveSound;
};

}  // namespace ClawMinigame
