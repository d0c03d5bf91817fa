#pragma once

#include "engine/colliders/Colliders.h"
#include "engine/draw/Camera.h"
#include "game/HubArea/Things/TouchableObjectBase.h"

namespace HubArea {

class WorldFade;

/// Finds what lies under a finger or around a dragged thing. The input manager owns it and lends it to
/// whoever searches.
class TouchableDetector {
public:
    void Init(const engine::Camera& hubCamera, const WorldFade& worldFade);

    /// The nearest one under a point of the screen that meets the condition. What the dimmed world covers is
    /// not found.
    template <class T, std::predicate<T&> Condition>
    T* TryGetTouchable(engine::Vec2 screenPosition, const engine::ColliderFilter& filter,
                       Condition&& isWanted) const {
        constexpr float MAX_RAYCAST_DISTANCE = 30;
        const auto fits = [&](const engine::Collider& collider) {
            T* object = collider.Get<T>();
            return object && IsReachable(collider) && isWanted(*object);
        };
        const engine::ColliderHit hit = engine::Colliders::FindNearest(camera->ScreenRay(screenPosition),
                                                                       MAX_RAYCAST_DISTANCE, filter, fits);
        return hit ? hit.collider->Get<T>() : nullptr;
    }
    template <class T>
    T* TryGetTouchable(engine::Vec2 screenPosition, const engine::ColliderFilter& filter) const {
        return TryGetTouchable<T>(screenPosition, filter, [](T&) { return true; });
    }

    /// Of those that a sphere touches, the one that stands nearest to the camera.
    template <class T, std::predicate<T&> Condition>
    T* TryGetOverlappingTouchable(engine::Vec3 worldPosition, float radius,
                                  const engine::ColliderFilter& filter, Condition&& isWanted) const {
        engine::Colliders::FindWithin(worldPosition, radius, filter, overlaps);
        T* nearest = nullptr;
        float nearestDistance = std::numeric_limits<float>::max();
        for (const engine::Collider* each : overlaps) {
            T* object = each->Get<T>();
            const float distance = DistanceToCamera(*each);
            if (object && distance < nearestDistance && isWanted(*object)) {
                nearest = object;
                nearestDistance = distance;
            }
        }
        return nearest;
    }

    engine::Vec2 GetWorldToScreenPosition(engine::Vec3 worldPosition) const;
    /// The point under a finger that touches the object.
    engine::Vec3 CalculateWorldPosition(const TouchableObjectBase& object, engine::Vec2 screenPosition) const;

private:
    bool IsReachable(const engine::Collider& collider) const;
    float DistanceToCamera(const engine::Collider& collider) const;

    engine::Ref<const engine::Camera> camera;
    engine::Ref<const WorldFade> fade;
    mutable std::vector<engine::Collider*> overlaps;  // keeps its memory from search to search
};

}  // namespace HubArea
