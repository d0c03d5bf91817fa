#pragma once

#include <optional>
#include <vector>

#include "engine/draw/Camera.h"
#include "engine/draw/Renderer.h"

namespace engine {

/// What kind of thing a collider belongs to, so that a search can look at some kinds only. Areas are places
/// that notice who comes in; fingers reach through them.
enum class CollisionLayer { Default, Chars, Toys, GiftBoxes, Decorations, Areas };
ENUM_NAMES(CollisionLayer, Default, Chars, Toys, GiftBoxes, Decorations, Areas)

/// The body of a thing in the world, by which fingers, searches and trigger areas find it. Nothing collides
/// or falls. While it is disabled, nobody finds it.
class Collider : public Component {
public:
    CollisionLayer layer{};

    virtual Bounds WorldBounds() const = 0;

    /// How far along the ray its surface is met, 0 from within; nothing when the ray misses it.
    virtual std::optional<float> Meet(const Camera::Ray& ray) const = 0;

    /// The point of its body that is nearest to this one; the point itself when it lies inside.
    virtual Vec3 NearestPoint(Vec3 point) const = 0;

    /// Whether the two bodies touch each other.
    bool Touches(const Collider& other) const;

    /// All that can be found now.
    static const std::vector<Collider*>& Running();

    FIELDS(Collider, Component, layer)

protected:
    void OnEnabled() override;
    void OnDisabled() override;
};

}  // namespace engine
