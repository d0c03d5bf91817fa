#pragma once

#include "game/HubArea/Input/FoodDragModule.h"
#include "game/HubArea/Input/TouchTags.h"
#include "game/HubArea/Input/TouchableObjectHandler.h"

namespace HubArea {

/// Food is picked up as soon as a finger touches it.
class TouchableFoodItemHandler : public TouchableObjectHandler<FoodItem> {
public:
    TouchableFoodItemHandler(const TouchableDetector& detector, FoodDragModule& foodDrag)
        : TouchableObjectHandler(detector, TouchTags::FOOD), foodDrag(foodDrag) {}

private:
    InputState HandleDetectedTouchable(FoodItem& food, InputType type, engine::Vec2 touchPosition) override {
        if (type == InputType::None) {
            return InputState::Normal;
        }
        foodDrag.BeginDrag(food, touchPosition);
        return InputState::DragFood;
    }

    FoodDragModule& foodDrag;
};

}  // namespace HubArea
