#pragma once

#include "game/HubArea/Input/TouchTags.h"
#include "game/HubArea/Input/TouchableObjectHandler.h"
#include "game/HubArea/Things/InteractableWorldObject.h"

namespace HubArea {

/// Boxes of prizes open at the touch of a finger, however long it stays.
class TouchableRewardBoxHandler : public TouchableObjectHandler<InteractableWorldObject> {
public:
    explicit TouchableRewardBoxHandler(const TouchableDetector& detector)
        : TouchableObjectHandler(detector, TouchTags::REWARD_BOX) {}

private:
    InputState HandleDetectedTouchable(InteractableWorldObject& box, InputType type,
                                       engine::Vec2 touchPosition) override {
        if (type == InputType::Clicked) {
            Tap(box, touchPosition);
        }
        return InputState::Normal;
    }
};

}  // namespace HubArea
