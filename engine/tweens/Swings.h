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

/// Shakes to and fro along each axis that has a strength, at so many places a second, fading out or not. It
/// begins and ends at rest, so it may run in loops.
Tween ShakePosition(Transform& transform, Vec3 strength, float duration, int vibrato = 10,
                    bool isFadingOut = true);
Tween ShakeRotation(Transform& transform, Vec3 degrees, float duration, int vibrato = 10,
                    bool isFadingOut = true);
Tween ShakeScale(Transform& transform, Vec3 strength, float duration, int vibrato = 10,
                 bool isFadingOut = true);

/// Hands out the way from the place of rest, for those that add something of their own.
Tween ShakeValue(Tracked* target, Vec3 strength, float duration, int vibrato, bool isFadingOut,
                 Callback<void(Vec3)> set);

}  // namespace engine
