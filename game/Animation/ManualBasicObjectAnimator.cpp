/*
 * Each entry of the list swings one property of the transform or graphic between a start and an
 * end value. The start values are read once at creation, written back whenever the component is
 * enabled, and each later UpdateManual writes what Advance returns. Read and Write must therefore
 * agree on how a property is packed into a vector.
 */
#include "game/Animation/ManualBasicObjectAnimator.h"

#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/objects/Transform.h"

namespace Animation {

using engine::Vec3;

Vec3 BasicAnimationEntry::Advance(float seconds) {
    time = std::clamp(time + (isForward ? seconds : -seconds), 0.0f, duration);
    // The clamp lands exactly on the limit, so the equality test holds. With a duration of 1, a
    // step of 0.2 from 0.9 stops at 1 and turns; the next gives 0.8.
    if (time == (isForward ? duration : 0)) {
        isForward = !isForward;
    }
    // A duration of 0 would divide by zero, so such an entry takes the end value at once.
    const float share = duration > 0 ? time / duration : 1;
    return startValue + (endValue - startValue) * engine::Evaluate(ease, share);
}

void ManualBasicObjectAnimator::OnCreated() {
    for (BasicAnimationEntry& each : animations) {
        each.startValue = Read(each.action);
    }
}

void ManualBasicObjectAnimator::OnEnabled() {
    for (const BasicAnimationEntry& each : animations) {
        Write(each.action, each.startValue);
    }
    currentDelay = randomDelay ? engine::Random::Between(0, delay) : delay;
}

void ManualBasicObjectAnimator::UpdateManual() {
    if (currentDelay > 0) {
        currentDelay -= engine::Time::Delta();
        // The frame that uses up the delay still moves nothing; the swing goes on with the next
        // call.
        return;
    }
    for (BasicAnimationEntry& each : animations) {
        Write(each.action, each.Advance(engine::Time::Delta()));
    }
}

Vec3 ManualBasicObjectAnimator::Read(ActionType action) const {
    switch (action) {
        case ActionType::Move:
            return GetTransform().LocalPosition();
        case ActionType::Scale:
            return GetTransform().LocalScale();
        case ActionType::Color:
            return Vec3(graphic->color.r, graphic->color.g, graphic->color.b);
        case ActionType::Fade:
            return {graphic->color.a, 0, 0};
        case ActionType::Rotate:
            return GetTransform().LocalEuler();
    }
    return Vec3(0);
}

void ManualBasicObjectAnimator::Write(ActionType action, Vec3 value) {
    switch (action) {
        case ActionType::Move:
            return GetTransform().SetLocalPosition(value);
        case ActionType::Scale:
            return GetTransform().SetScale(value);
        case ActionType::Color:
            graphic->color = {value.x, value.y, value.z, 1};
            return;
        case ActionType::Fade:
            graphic->color.a = value.x;
            return;
        case ActionType::Rotate:
            return GetTransform().SetLocalEuler(value);
    }
}

}  // namespace Animation
