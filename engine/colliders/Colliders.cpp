/*
 * Searches the running colliders one by one, by ray or by sphere, and links them to the rest of
 * the engine. Register hands the pointer events a search that turns a screen point into a ray of
 * the main camera and reports the object of the nearest hit. Update passes each frame on to the
 * trigger areas.
 */
#include "engine/colliders/Colliders.h"

#include "engine/colliders/BoxCollider.h"
#include "engine/colliders/RoundCollider.h"
#include "engine/colliders/TriggerAreaEvent.h"
#include "engine/content/Types.h"
#include "engine/interface/PointerEvents.h"

namespace engine {

namespace {

PointerHit FindUnderFinger(Vec2 screenPoint) {
    const Camera* camera = Camera::Main();
    if (!camera) {
        return {};
    }
    const Camera::Ray ray = camera->ScreenRay(screenPoint);
    // Areas are left out, or a large one would catch the touch meant for a thing inside or behind
    // it.
    const ColliderHit hit = Colliders::FindNearest(ray, camera->farthest,
                                                   {CollisionLayers::All().Without(CollisionLayer::Areas)});
    // The hit names the collider's owner, not the collider, and the point where the ray meets the
    // surface.
    return hit ? PointerHit{hit.collider->Owner(), ray.origin + ray.direction * hit.distance, hit.distance}
               : PointerHit();
}

}  // namespace

ColliderHit Colliders::FindNearest(const Camera::Ray& ray, float length, const ColliderFilter& filter) {
    return FindNearest(ray, length, filter, [](const Collider&) { return true; });
}

void Colliders::FindAlong(const Camera::Ray& ray, float length, const ColliderFilter& filter,
                          std::vector<ColliderHit>& found) {
    // Results of the last search go, but the vector keeps its memory for the new ones.
    found.clear();
    for (Collider* each : Collider::Running()) {
        // The filter is asked first, so the ray is tested only against colliders that fit.
        const std::optional<float> distance = filter.Fits(*each) ? each->Meet(ray) : std::nullopt;
        if (distance && *distance <= length) {
            found.push_back({each, *distance});
        }
    }
}

void Colliders::FindWithin(Vec3 centre, float radius, const ColliderFilter& filter,
                           std::vector<Collider*>& found) {
    found.clear();
    std::ranges::copy_if(Collider::Running(), std::back_inserter(found), [&](const Collider* each) {
        // A centre inside the body is its own nearest point, so the distance is 0 and it is found
        // with a radius of 0 too.
        return filter.Fits(*each) && glm::distance(each->NearestPoint(centre), centre) <= radius;
    });
}

void Colliders::Update() {
    TriggerAreaEvent::NoticeAll();
}

void Colliders::Register() {
    Types::Register<BoxCollider, SphereCollider, CapsuleCollider, TriggerAreaEvent>("");
    PointerEvents::AddWorldSearch({FOREVER, FindUnderFinger});
}

}  // namespace engine
