#pragma once

#include "game/HubArea/Things/TouchableObjectBase.h"

namespace HubArea {

/// A thing of the hub that pops up under the finger and sinks back when it is let go: a toy, the house, a
/// box.
class InteractableWorldObject : public TouchableObjectBase {
public:
    bool CallOnTouchEventsManually() const override { return false; }
    void OnTouchStart() override { PlayScaleUpAnimation(); }
    void OnTouchEnd() override { PlayScaleDownAnimation(); }

    /// How large it becomes under the finger; 1 leaves it as it is.
    virtual float ScaleOnTouch() const { return 1; }
    virtual void PlayScaleUpAnimation();
    virtual void PlayScaleDownAnimation();

    FIELDS(InteractableWorldObject, TouchableObjectBase, scalableTransform)

protected:
    virtual void OnScaleUpAnimationComplete() {}
    virtual void OnScaleDownAnimationComplete() {}

    engine::Transform& ScalableTransform() const { return *scalableTransform; }

private:
    engine::Ref<engine::Transform> scalableTransform;  // what pops
};

}  // namespace HubArea
