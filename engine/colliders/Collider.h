#pragma once

#include <optional>
#include <vector>

#include "engine/draw/Camera.h"
#include "engine/draw/Renderer.h"

namespace engine {

/// The body of a thing in the world, by which fingers find it. Nothing collides or falls; while it is
/// disabled, the thing can't be touched.
class Collider : public Component {
public:
    virtual Bounds WorldBounds() const = 0;

    /// How far along the ray its surface is met; nothing when the ray misses it.
    virtual std::optional<float> Meet(const Camera::Ray& ray) const = 0;

    /// All that can be touched now.
    static const std::vector<Collider*>& Running();

    FIELDS(Collider, Component)

protected:
    void OnEnabled() override;
    void OnDisabled() override;
};

}  // namespace engine
