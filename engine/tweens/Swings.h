#pragma once

#include "engine/objects/Transform.h"
#include "engine/tweens/Tween.h"

/// Movements that leave a thing where it was: a knock that swings out, and a shake.
namespace engine {

/// How a swing behaves: how often it goes to and fro, and how far back it comes compared with how far it
/// goes.
struct Swing {
    int vibrato = 10;
    float elasticity = 1;
};

Tween PunchScale(Transform& transform, Vec3 punch, float duration, Swing swing = {});
Tween PunchPosition(Transform& transform, Vec3 punch, float duration, Swing swing = {});
Tween PunchRotation(Transform& transform, Vec3 degrees, float duration, Swing swing = {});

/// Shakes in all directions of the strength, at so many places a second, fading out or not.
Tween ShakePosition(Transform& transform, Vec3 strength, float duration, int vibrato = 10,
                    bool isFadingOut = true);
Tween ShakeRotation(Transform& transform, Vec3 degrees, float duration, int vibrato = 10,
                    bool isFadingOut = true);
Tween ShakeScale(Transform& transform, Vec3 strength, float duration, int vibrato = 10,
                 bool isFadingOut = true);

}  // namespace engine
