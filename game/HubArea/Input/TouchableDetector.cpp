#include "game/HubArea/Input/TouchableDetector.h"

#include "game/HubArea/View/WorldFade.h"

namespace HubArea {

void TouchableDetector::Init(const engine::Camera& hubCamera, const WorldFade& worldFade) {
    camera = hubCamera;
    fade = worldFade;
}

engine::Vec2 TouchableDetector::GetWorldToScreenPosition(engine::Vec3 worldPosition) const {
    return camera->WorldToScreen(worldPosition);
}

engine::Vec3 TouchableDetector::CalculateWorldPosition(const TouchableObjectBase& object,
                                                       engine::Vec2 screenPosition) const {
    constexpr float CAMERA_CLIP_PLANE_OFFSET = 3;
    const float depth = object.GetTransform().Position().z + CAMERA_CLIP_PLANE_OFFSET;
    return camera->ScreenToWorld({screenPosition, depth});
}

bool TouchableDetector::IsReachable(const engine::Collider& collider) const {
    return !fade->IsRunning() || fade->CanHit(collider.GetTransform());
}

float TouchableDetector::DistanceToCamera(const engine::Collider& collider) const {
    return glm::distance(collider.GetTransform().Position(), camera->GetTransform().Position());
}

}  // namespace HubArea
