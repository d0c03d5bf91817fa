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
    Punch(Transform& transform, Property property, Vec3 punch, Swing swing)
        : transform(transform), property(property), punch(punch), swing(swing) {}
    void Begin() override { rest = Read(transform, property); }
    void Apply(float share) override {
        const float halfTurns = static_cast<float>(std::max(1, swing.vibrato));
        float way = std::sin(share * halfTurns * glm::pi<float>()) * (1 - share);
        way *= way < 0 ? swing.elasticity : 1;
        Write(transform, property, share >= 1 ? rest : rest + punch * way);
    }
    Transform& transform;
    Property property;
    Vec3 punch;
    Swing swing;
    Vec3 rest{0};
};

struct Shake final : Tween::Motion {
    Shake(Transform& transform, Property property, Vec3 strength, float places, bool isFadingOut)
        : transform(transform),
          property(property),
          strength(strength),
          places(places),
          isFadingOut(isFadingOut) {}
    void Begin() override { rest = Read(transform, property); }
    void Apply(float share) override {
        const float place = share * places;
        if (place >= static_cast<float>(reached)) {
            ++reached;
            from = std::exchange(
                to, Vec3(Random::Between(-1, 1), Random::Between(-1, 1), Random::Between(-1, 1)));
        }
        const Vec3 offset = Lerp(from, to, place - std::floor(place)) * (isFadingOut ? 1 - share : 1);
        Write(transform, property, share >= 1 ? rest : rest + strength * offset);
    }
    Transform& transform;
    Property property;
    Vec3 strength;
    float places;
    bool isFadingOut;
    int reached = 0;
    Vec3 rest{0}, from{0}, to{0};
};

Tween MakePunch(Transform& transform, Property property, Vec3 punch, float duration, Swing swing) {
    return Tween::Make(&transform, duration, std::make_unique<Punch>(transform, property, punch, swing))
        .SetEase(Ease::Linear);
}

Tween MakeShake(Transform& transform, Property property, Vec3 strength, float duration, int vibrato,
                bool fades) {
    const float places = std::max(1.0f, static_cast<float>(vibrato) * duration);
    return Tween::Make(&transform, duration,
                       std::make_unique<Shake>(transform, property, strength, places, fades))
        .SetEase(Ease::Linear);
}

}  // namespace

Tween PunchScale(Transform& transform, Vec3 punch, float duration, Swing swing) {
    return MakePunch(transform, Property::Scale, punch, duration, swing);
}
Tween PunchPosition(Transform& transform, Vec3 punch, float duration, Swing swing) {
    return MakePunch(transform, Property::Position, punch, duration, swing);
}
Tween PunchRotation(Transform& transform, Vec3 degrees, float duration, Swing swing) {
    return MakePunch(transform, Property::Rotation, degrees, duration, swing);
}
Tween ShakePosition(Transform& transform, Vec3 strength, float duration, int vibrato, bool isFadingOut) {
    return MakeShake(transform, Property::Position, strength, duration, vibrato, isFadingOut);
}
Tween ShakeRotation(Transform& transform, Vec3 degrees, float duration, int vibrato, bool isFadingOut) {
    return MakeShake(transform, Property::Rotation, degrees, duration, vibrato, isFadingOut);
}
Tween ShakeScale(Transform& transform, Vec3 strength, float duration, int vibrato, bool isFadingOut) {
    return MakeShake(transform, Property::Scale, strength, duration, vibrato, isFadingOut);
}

}  // namespace engine
