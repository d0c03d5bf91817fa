#pragma once

#include "engine/draw/SpriteRenderer.h"

namespace HubArea {

/// The shadow of something that rises off the floor: the higher it is, the smaller and paler. Begins switched
/// off.
class Shadow : public engine::Component {
public:
    void SetShadowActive(bool isActive);

    FIELDS(Shadow, engine::Component, followObject, followOffset, shadow, shadowRend, maxHeigth, minScale,
           maxScale, maxAlpha)

private:
    void OnCreated() override { SetShadowActive(false); }
    void LateUpdate() override;

    engine::Ref<engine::Transform> followObject;
    engine::Vec3 followOffset{0};
    engine::Ref<engine::Transform> shadow;
    engine::Ref<engine::SpriteRenderer> shadowRend;
    float maxHeigth = 8;  // from here up there is none
    engine::Vec2 minScale{0.15f, 0.3f};
    engine::Vec2 maxScale{1, 2};
    float maxAlpha = 1;
    bool activeShadow = false;
};

}  // namespace HubArea
