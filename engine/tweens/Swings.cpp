/*
 * Makes tweens that swing a value around its place of rest. Punch works out its way from a sine,
 * while a shake follows random places that ShakeWay draws when the tween is made, so its loops
 * repeat the same shake. Punch and Shake read the rest value in Begin and add the present offset
 * to it at each step, so offsets do not pile up. ShakeValue hands out the offset alone.
 */
#include "engine/tweens/Swings.h"

#include "engine/base/Random.h"

namespace engine {

namespace {

enum class Property { Position, Rotation, Scale };

Vec3 Read(const Transform& transform, Property property) {
    switch (property) {
        case Property::Position:
            return transform.LocalPosition();
        case Property::Rotation:
            return transform.LocalEuler();
        default:
            return transform.LocalScale();
    }
}

void Write(Transform& transform, Property property, Vec3 value) {
    switch (property) {
        case Property::Position:
            return transform.SetLocalPosition(value);
        case Property::Rotation:
            return transform.SetLocalEuler(value);
        default:
            return transform.SetScale(value);
    }
}

struct Punch final : Tween::Motion {
    Punch(Transform& transform, Vec3 punch, Swing swing) : transform(transform), punch(punch), swing(swing) {}
    void Begin() override { rest = transform.LocalScale(); }
    void Apply(float share) override {
        // Vibrato counts half turns, so 2 goes out once and back once, while the factor 1 - share
        // lets the swing die away. Share 0.25 then gives 0.75 of the punch, and share 0.75 gives
        // -0.25, which elasticity scales; with elasticity 0 it stops at the rest.
        const float halfTurns = static_cast<float>(std::max(1, swing.vibrato));
        float way = std::sin(share * halfTurns * glm::pi<float>()) * (1 - share);
        way *= way < 0 ? swing.elasticity : 1;
        transform.SetScale(share >= 1 ? rest : rest + punch * way);
    }
    Transform& transform;
    Vec3 punch;
    Swing swing;
    Vec3 rest{0};
};

// The way of a shake through its places; at its first and its last one it is at rest.
class ShakeWay {
public:
    ShakeWay(Vec3 strength, float duration, int vibrato, bool isFadingOut) : isFadingOut(isFadingOut) {
        // At least two stretches, so that one place lies between the still ends. Vibrato 10 over
        // 0.5 seconds gives 5 stretches and 6 places, 4 of them away from rest.
        const int count = std::max(2, static_cast<int>(std::lround(static_cast<float>(vibrato) * duration)));
        places.resize(static_cast<size_t>(count) + 1, Vec3(0));
        for (int axis = 0; axis < 3; ++axis) {
            // The first side is drawn by lot for each axis and then changes from place to place,
            // so the shake keeps crossing the rest.
            float side = Random::Between(-1, 1) < 0 ? -strength[axis] : strength[axis];
            for (size_t i = 1; i + 1 < places.size(); ++i, side = -side) {
                places[i][axis] = side * Random::Between(0.5f, 1);
            }
        }
    }

    Vec3 At(float share) const {
        const float place = Clamp01(share) * static_cast<float>(places.size() - 1);
        // At share 1 the place is the last one, which has no next; the limit keeps last + 1
        // inside, and way becomes 1.
        const size_t last = std::min(static_cast<size_t>(place), places.size() - 2);
        const float way = Evaluate(Ease::InOutSine, place - static_cast<float>(last));
        return Lerp(places[last], places[last + 1], way) * (isFadingOut ? 1 - share : 1);
    }

private:
    std::vector<Vec3> places;
    bool isFadingOut;
};

struct Shake final : Tween::Motion {
    Shake(Transform& transform, Property property, ShakeWay way)
        : transform(transform), property(property), way(std::move(way)) {}
    void Begin() override { rest = Read(transform, property); }
    void Apply(float share) override { Write(transform, property, rest + way.At(share)); }
    Transform& transform;
    Property property;
    ShakeWay way;
    Vec3 rest{0};
};

Tween MakeShake(Transform& transform, Property property, float duration, ShakeWay way) {
    return Tween::Make(&transform, duration, std::make_unique<Shake>(transform, property, std::move(way)))
        .SetEase(Ease::Linear);
}

}  // namespace

Tween PunchScale(Transform& transform, Vec3 punch, float duration, Swing swing) {
    // Linear, because the swing has its own timing and another ease would bend it.
    return Tween::Make(&transform, duration, std::make_unique<Punch>(transform, punch, swing))
        .SetEase(Ease::Linear);
}
Tween ShakePosition(Transform& transform, Vec3 strength, float duration, int vibrato, bool isFadingOut) {
    return MakeShake(transform, Property::Position, duration, {strength, duration, vibrato, isFadingOut});
}
Tween ShakeRotation(Transform& transform, Vec3 degrees, float duration, int vibrato, bool isFadingOut) {
    return MakeShake(transform, Property::Rotation, duration, {degrees, duration, vibrato, isFadingOut});
}
Tween ShakeScale(Transform& transform, Vec3 strength, float duration, int vibrato, bool isFadingOut) {
    return MakeShake(transform, Property::Scale, duration, {strength, duration, vibrato, isFadingOut});
}

Tween ShakeValue(Tracked* target, Vec3 strength, float duration, int vibrato, bool isFadingOut,
                 Callback<void(Vec3)> set) {
    const ShakeWay way(strength, duration, vibrato, isFadingOut);
    // The way is copied into the callback, because this function returns before the tween runs.
    return Tween::Value(target, 0, 1, duration, {target, [way, set](float share) { set(way.At(share)); }})
        .SetEase(Ease::Linear);
}

}  // namespace engine
