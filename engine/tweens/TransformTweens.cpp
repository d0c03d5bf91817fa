/*
 * Tweens the place, scale and angles of a transform. Places and scale go through Tween::To, which
 * reads the start when the tween begins; turns have motions of their own, because angles need
 * either the short way or whole turns. The transform is the target of each tween, since the tween
 * holds a reference or pointer to it and must end with it.
 */
#include "engine/objects/Transform.h"
#include "engine/tweens/Tween.h"

namespace engine {

namespace {

// The angles that lie the short way from the present ones.
Vec3 NearestAngles(Vec3 from, Vec3 to) {
    // From 350 to 10 degrees this gives 370, so that Lerp goes 20 degrees on instead of 340 back.
    return from + Vec3(AngleBetween(from.x, to.x), AngleBetween(from.y, to.y), AngleBetween(from.z, to.z));
}

struct Turn final : Tween::Motion {
    Turn(Transform& transform, Vec3 to, bool isLocal) : transform(transform), to(to), isLocal(isLocal) {}
    void Begin() override {
        from = isLocal ? transform.LocalEuler() : transform.Euler();
        to = NearestAngles(from, to);
    }
    void Apply(float share) override {
        const Vec3 angles = Lerp(from, to, share);
        isLocal ? transform.SetLocalEuler(angles) : transform.SetEuler(angles);
    }
    Transform& transform;
    Vec3 from{0};
    Vec3 to;
    bool isLocal;
};

// Turns on by so many degrees from where the thing stands. The degrees are scaled before they
// become a rotation, so 720 makes two whole turns. Starting from the stored rotation at each step
// keeps rounding errors from adding up.
struct TurnOn final : Tween::Motion {
    TurnOn(Transform& transform, Vec3 degrees) : transform(transform), degrees(degrees) {}
    void Begin() override { from = transform.LocalRotation(); }
    void Apply(float share) override { transform.SetLocalRotation(from * FromEuler(degrees * share)); }
    Transform& transform;
    Vec3 degrees;
    Quaternion from = NO_ROTATION;
};

}  // namespace

Tween Transform::TweenPosition(Vec3 to, float duration) {
    return Tween::To(
        this, [this] { return Position(); }, [this](Vec3 value) { SetPosition(value); }, to, duration);
}

Tween Transform::TweenLocalPosition(Vec3 to, float duration) {
    return Tween::To(
        this, [this] { return LocalPosition(); }, [this](Vec3 value) { SetLocalPosition(value); }, to,
        duration);
}

Tween Transform::TweenPosition(int axis, float to, float duration) {
    // Reads the place anew at each step and changes one axis only, so tweens of the other axes can
    // run beside it. The axis is 0 to 2.
    const auto set = [this, axis](float value) {
        Vec3 position = Position();
        position[axis] = value;
        SetPosition(position);
    };
    return Tween::To(
        this, [this, axis] { return Position()[axis]; }, set, to, duration);
}

Tween Transform::TweenLocalPosition(int axis, float to, float duration) {
    const auto set = [this, axis](float value) {
        Vec3 position = LocalPosition();
        position[axis] = value;
        SetLocalPosition(position);
    };
    return Tween::To(
        this, [this, axis] { return LocalPosition()[axis]; }, set, to, duration);
}

Tween Transform::TweenScale(Vec3 to, float duration) {
    return Tween::To(
        this, [this] { return LocalScale(); }, [this](Vec3 value) { SetScale(value); }, to, duration);
}

Tween Transform::TweenEuler(Vec3 degrees, float duration) {
    return Tween::Make(this, duration, std::make_unique<Turn>(*this, degrees, false));
}

Tween Transform::TweenLocalEuler(Vec3 degrees, float duration) {
    return Tween::Make(this, duration, std::make_unique<Turn>(*this, degrees, true));
}

Tween Transform::TweenTurn(Vec3 degrees, float duration) {
    return Tween::Make(this, duration, std::make_unique<TurnOn>(*this, degrees));
}

}  // namespace engine
