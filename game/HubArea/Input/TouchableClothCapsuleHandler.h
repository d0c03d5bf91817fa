#pragma once

#include "game/HubArea/House/ClothingCapsuleController.h"
#include "game/HubArea/Input/TouchTags.h"
#include "game/HubArea/Input/TouchableObjectHandler.h"

namespace HubArea {

/// Capsules with clothes feel every tap, and a finger that rubs them.
class TouchableClothCapsuleHandler : public TouchableObjectHandler<House::ClothingCapsuleController> {
public:
    engine::Event<void(House::ClothingCapsuleController&)> CapsuleTouchStarted;

    explicit TouchableClothCapsuleHandler(const TouchableDetector& detector)
        : TouchableObjectHandler(detector, TouchTags::CLOTHING_CAPSULE) {}

private:
    InputState HandleDetectedTouchable(House::ClothingCapsuleController& capsule, InputType type,
                                       engine::Vec2) override {
        if (type != InputType::None) {
            CapsuleTouchStarted.Raise(capsule);
        }
        return InputState::Normal;
    }
};

}  // namespace HubArea
