#pragma once

#include <array>

#include "game/HubArea/Food/FoodItem.h"
#include "game/HubArea/Input/ObjectDragModule.h"

namespace HubArea {

/// The food in the player's hand. Pets that can eat now are all that it can be dropped on. The one that it
/// is over opens its mouth, and is the one that eats: so it is looked for in every frame, also while the
/// finger rests and a pet walks by or has swallowed its last meal.
class FoodDragModule : public ObjectDragModule<FoodItem> {
public:
    /// Children hold food over a head as often as to the mouth, and their fingers slip. So a pet also counts
    /// that is this far from the finger: below it, or at its side.
    static constexpr std::array<engine::Vec2, 7> REACH{{{0, -0.05f},
                                                        {0, -0.1f},
                                                        {0, -0.14f},
                                                        {-0.05f, -0.03f},
                                                        {0.05f, -0.03f},
                                                        {-0.05f, -0.09f},
                                                        {0.05f, -0.09f}}};

    explicit FoodDragModule(const TouchableDetector& detector);

    engine::Event<void(FoodItem&, CharControllerBase&)> FoodDraggedOnChar;

private:
    SearchPlace PlaceToSearch(const FoodItem& food, engine::Vec2 touchPosition) const override {
        return {touchPosition, food.GetTransform().Position()};
    }
    std::span<const engine::Vec2> Reach() const override { return REACH; }
};

}  // namespace HubArea
