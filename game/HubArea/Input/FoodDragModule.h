#pragma once

#include "game/HubArea/Food/FoodItem.h"
#include "game/HubArea/Input/ObjectDragModule.h"

namespace HubArea {

/// The food in the player's hand. Pets that can eat now are all that it can be dropped on.
class FoodDragModule : public ObjectDragModule<FoodItem> {
public:
    explicit FoodDragModule(const TouchableDetector& detector);

    engine::Event<void(FoodItem&, CharControllerBase&)> FoodDraggedOnChar;

private:
    SearchPlace PlaceToSearch(const FoodItem& food, engine::Vec2 touchPosition) const override {
        return {touchPosition, food.GetTransform().Position()};
    }
};

}  // namespace HubArea
