#include "engine/colliders/Colliders.h"

#include "engine/colliders/BoxCollider.h"
#include "engine/content/Types.h"
#include "engine/interface/PointerEvents.h"

namespace engine {

namespace {

PointerHit FindNearest(Vec2 screenPoint) {
    PointerHit nearest;
    const Camera* camera = Camera::Main();
    if (!camera) {
        return nearest;
    }
    const Camera::Ray ray = camera->ScreenRay(screenPoint);
    for (const Collider* each : Collider::Running()) {
        const std::optional<float> distance = each->Meet(ray);
        if (distance && (!nearest || *distance < nearest.distance)) {
            nearest = {each->Owner(), ray.origin + ray.direction * *distance, *distance, false};
        }
    }
    return nearest;
}

}  // namespace

void Colliders::Register() {
    Types::Register<BoxCollider>("");
    PointerEvents::AddWorldSearch({FOREVER, FindNearest});
}

}  // namespace engine
