#include "game/HubArea/Effects/Shadow.h"

#include "engine/objects/Transform.h"

namespace HubArea {

void Shadow::SetShadowActive(bool isActive) {
    activeShadow = isActive;
    shadowRend->SetEnabled(isActive);
}

void Shadow::LateUpdate() {
    if (!activeShadow || !followObject || !shadow) {
        return;
    }
    // The higher the object, the further down the picture its place on the floor.
    const engine::Vec3 object = followObject->Position();
    shadow->SetPosition({object.x + followOffset.x, followOffset.y, object.z - object.y + followOffset.z});

    const float nearness = engine::Clamp01(1 - object.y / maxHeigth);
    shadow->SetScale(engine::Vec3(engine::Lerp(minScale, maxScale, nearness), 1));
    shadowRend->color.a = maxAlpha * nearness;
}

}  // namespace HubArea
