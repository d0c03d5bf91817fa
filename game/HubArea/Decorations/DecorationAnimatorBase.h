#pragma once

#include "engine/objects/Transform.h"

namespace HubArea::Decorations {

/// Moves a decoration: it pops up and lives on. Those that play along when they are tapped have a click
/// animation, which ends with everything back in its place.
class DecorationAnimatorBase : public engine::Component {
public:
    float appearTime = 0.45f;  // seconds

    virtual void PlayAppearAnimation();
    virtual void PlayIdleAnimation() = 0;
    virtual void PlayClickAnimation() {}

    /// For what pops up later.
    void HideForAppearance() { animatableTransform->SetScale(0); }

    FIELDS(DecorationAnimatorBase, engine::Component, animatableTransform)

protected:
    engine::Transform& AnimatableTransform() const { return *animatableTransform; }

private:
    engine::Ref<engine::Transform> animatableTransform;
};

}  // namespace HubArea::Decorations
