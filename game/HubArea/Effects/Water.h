#pragma once

#include "engine/colliders/Collider.h"

namespace HubArea {

/// Water in which pets get wet. A TriggerAreaEvent beside it notices who steps in and out.
class Water : public engine::Component {
public:
    FIELDS(Water, engine::Component, meshRenderer)

private:
    void OnCreated() override;
    void OnWaterTriggerEntered(engine::Collider& other);
    void OnWaterTriggerExited(engine::Collider& other);

    engine::Ref<engine::Renderer> meshRenderer;  // as wide as the water
};

}  // namespace HubArea
