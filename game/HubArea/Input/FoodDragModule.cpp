/*
 * Registers pets as the one kind of target for food: CanBeFed() filters them, and
 * FoodDraggedOnChar reports the food together with its pet.
 */
#include "game/HubArea/Input/FoodDragModule.h"

#include "game/HubArea/Input/TouchTags.h"

namespace HubArea {

FoodDragModule::FoodDragModule(const TouchableDetector& detector) : ObjectDragModule(detector) {
    AddTargetKind<CharControllerBase>(
        TouchTags::CHARACTER, [](FoodItem&, CharControllerBase& pet) { return pet.CanBeFed(); },
        [this](FoodItem& food, CharControllerBase& pet) { FoodDraggedOnChar.Raise(food, pet); });
}

}  // namespace HubArea
