#pragma once

#include <limits>
#include <string_view>

#include "engine/colliders/Collider.h"

namespace engine {

/// A set of layers.
class CollisionLayers {
public:
    constexpr CollisionLayers(std::same_as<CollisionLayer> auto... layers)
        : bits((0u | ... | (1u << static_cast<int>(layers)))) {}

    static constexpr CollisionLayers All() { return CollisionLayers(~0u); }
    constexpr CollisionLayers Without(CollisionLayer layer) const {
        return CollisionLayers(bits & ~CollisionLayers(layer).bits);
    }
    constexpr bool Has(CollisionLayer layer) const { return (bits & CollisionLayers(layer).bits) != 0; }

private:
    constexpr explicit CollisionLayers(unsigned bits) : bits(bits) {}

    unsigned bits;
};

/// Which colliders a search looks at.
struct ColliderFilter {
    CollisionLayers layers = CollisionLayers::All();
    std::string_view tag{};  // of the collider's object; any when empty

    bool Fits(const Collider& collider) const {
        return layers.Has(collider.layer) && (tag.empty() || tag == collider.Owner().tag);
    }
};

struct ColliderHit {
    Collider* collider = nullptr;
    float distance = std::numeric_limits<float>::max();  // along the ray

    explicit operator bool() const { return collider != nullptr; }
};

/// Searches among all running colliders, at the places where they are at this moment. They allocate nothing;
/// Camera::ScreenRay gives the ray under a finger.
namespace Colliders {

/// The nearest one along the ray that meets the condition.
template <std::predicate<const Collider&> Condition>
ColliderHit FindNearest(const Camera::Ray& ray, float length, const ColliderFilter& filter,
                        Condition&& isWanted) {
    ColliderHit nearest;
    for (Collider* each : Collider::Running()) {
        if (!filter.Fits(*each)) {
            continue;
        }
        const std::optional<float> distance = each->Meet(ray);
        if (distance && *distance <= length && *distance < nearest.distance && isWanted(*each)) {
            nearest = {each, *distance};
        }
    }
    return nearest;
}
ColliderHit FindNearest(const Camera::Ray& ray, float length, const ColliderFilter& filter);

/// Everything that the ray meets, in no order. The caller keeps the list for the next search.
void FindAlong(const Camera::Ray& ray, float length, const ColliderFilter& filter,
               std::vector<ColliderHit>& found);

/// Everything that a sphere touches, in no order.
void FindWithin(Vec3 centre, float radius, const ColliderFilter& filter, std::vector<Collider*>& found);

/// Lets the trigger areas notice who came and who left. The frame loop calls it after the skeletons.
void Update();

/// Makes the module's components known to the content, and the interface aware of things in the world.
void Register();

}  // namespace Colliders

}  // namespace engine
