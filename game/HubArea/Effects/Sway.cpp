/*
 * Swings position, rotation, scale and opacity around their values at creation, with one sine of
 * the clock for them all.
 */
#include "game/HubArea/Effects/Sway.h"

#include "engine/base/Time.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/objects/Transform.h"

using engine::Vec3;

namespace HubArea {

void Sway::OnCreated() {
    restPosition = GetTransform().LocalPosition();
    restEuler = GetTransform().LocalEuler();
    restScale = GetTransform().LocalScale();
    if (const auto* picture = Get<engine::SpriteRenderer>()) {
        restAlpha = picture->color.a;
    }
}

void Sway::Update() {
    const double turns = engine::Time::Now() / seconds + start;
    // Only the fraction of a turn becomes a float, so the motion stays smooth after hours.
    const auto angle = static_cast<float>((turns - std::floor(turns)) * glm::two_pi<double>());
    const float side = std::sin(angle);

    engine::Transform& transform = GetTransform();
    // Unused parts are not written, or they would undo another Sway on the same object.
    if (shift != Vec3(0)) {
        transform.SetLocalPosition(restPosition + shift * side);
    }
    if (turn != Vec3(0)) {
        transform.SetLocalEuler(restEuler + turn * side);
    }
    if (stretch != Vec3(0)) {
        transform.SetScale(restScale * (Vec3(1) + stretch * side));
    }
    if (fade > 0) {
        // With a fade of 0.4 the opacity goes between 100% and 60% of its own. Needs a
        // SpriteRenderer beside it.
        Get<engine::SpriteRenderer>()->color.a = restAlpha * (1 - fade * (1 - side) / 2);
    }
}

}  // namespace HubArea
