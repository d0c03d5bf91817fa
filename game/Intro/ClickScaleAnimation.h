#pragma once

#include "engine/objects/Transform.h"

namespace Intro {

/// Lets a thing shrink a little while it is pressed.
class ClickScaleAnimation : public engine::Component {
public:
    void SetClicked(bool clicked) { isClicked = clicked; }

    FIELDS(ClickScaleAnimation, engine::Component, target, clickedScale, clickTime)

protected:
    void OnEnabled() override { target->SetScale(1); }

private:
    void Update() override;

    engine::Ref<engine::Transform> target;
    engine::Vec3 clickedScale{0.9f, 0.9f, 1};
    float clickTime = 0.25f;  // seconds until it is as small as it gets
    bool isClicked = false;
    float clickTimer = 0;
};

}  // namespace Intro
