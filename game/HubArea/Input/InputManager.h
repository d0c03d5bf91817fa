#pragma once

#include "engine/input/Touches.h"
#include "engine/interface/Canvas.h"
#include "game/HubArea/Food/FeedingStation.h"
#include "game/HubArea/House/CapsuleSpot.h"
#include "game/HubArea/Input/CharDragModule.h"
#include "game/HubArea/Input/PetPull.h"
#include "game/HubArea/Input/TouchTags.h"
#include "game/HubArea/Input/TouchableCharHandler.h"
#include "game/HubArea/Input/TouchableClothCapsuleHandler.h"
#include "game/HubArea/Input/TouchableFoodItemHandler.h"
#include "game/HubArea/Input/TouchableOccupiableObjectHandler.h"
#include "game/HubArea/Input/TouchableRewardBoxHandler.h"
#include "game/HubArea/Toys/GiftBox.h"
#include "game/HubArea/View/CameraMove.h"
#include "game/HubArea/View/WorldFade.h"

namespace HubArea {

/// Reads the finger for the whole hub. It picks up pets, taps things, and drags the camera where there is
/// nothing to touch. Only the first finger counts, and none on the interface. It begins switched off. The
/// hub's manager drives it; others listen to its modules and handlers.
class InputManager : public engine::Component {
public:
    using WorldObjectHandler = TouchableObjectHandler<InteractableWorldObject>;

    void Init();
    void UpdateManually();

    /// Whatever is being dragged is dropped when it goes off.
    void ToggleInput(bool isEnabled);
    /// As if the finger was lifted.
    void CancelDragState();
    /// Whether a pet or food is in the player's hand.
    bool IsDragging() const { return state == InputState::DragChar || state == InputState::DragFood; }

    CharDragModule& CharDrag() { return charDrag; }
    FoodDragModule& FoodDrag() { return foodDrag; }
    TouchableCharHandler& CharHandler() { return charHandler; }
    TouchableClothCapsuleHandler& ClothCapsuleHandler() { return clothCapsuleHandler; }
    TouchableOfferHandler<Toys::GiftBox>& GiftBoxHandler() { return giftBoxHandler; }
    TouchableOccupiableObjectHandler& OccupiableObjectHandler() { return occupiableObjectHandler; }
    TouchableOfferHandler<House::CapsuleSpot>& CapsuleSpotHandler() { return capsuleSpotHandler; }
    WorldObjectHandler& HouseHandler() { return houseHandler; }
    WorldObjectHandler& VendingMachineHandler() { return vendingMachineHandler; }
    TouchableObjectHandler<FeedingStation>& FeedingStationHandler() { return feedingStationHandler; }

    FIELDS(InputManager, engine::Component, mainCamera, mainCanvas, worldFade)

private:
    void HandleTouch(const engine::Touch& touch);
    void OfferTouch(const engine::Touch& touch);
    InputState FindAnswer(const engine::Touch& touch);
    /// From now on taps there mean this thing, also when it has gone.
    void BeginTapSeries(const TouchableObjectBase& thing);
    void TapCapsulesBehindPet(engine::Vec2 touchPosition);
    InputType Classify(const engine::Touch& touch);
    void UpdateCameraDrag(engine::Vec2 touchPosition);
    void UpdateObjectDrag(engine::Vec2 touchPosition);
    /// Whether the finger is still near the place where it came down, within so much of the screen's height.
    bool IsNearStart(engine::Vec2 touchPosition, float slip) const;
    void ScrollAtEdges(engine::Vec2 touchPosition);
    void End(InputState ended);
    ObjectDragModuleBase& DragOf(InputState dragState);

    engine::Ref<CameraMove> mainCamera;
    engine::Ref<engine::Canvas> mainCanvas;  // its units measure how quick a finger is
    engine::Ref<WorldFade> worldFade;

    TouchableDetector detector;
    CharDragModule charDrag{detector};
    FoodDragModule foodDrag{detector};

    PetPull petPull{detector, charDrag};
    TouchableOccupiableObjectHandler occupiableObjectHandler{detector, petPull};
    TouchableCharHandler charHandler{detector, charDrag, occupiableObjectHandler};
    TouchableFoodItemHandler foodItemHandler{detector, foodDrag};
    TouchableClothCapsuleHandler clothCapsuleHandler{detector};
    TouchableRewardBoxHandler rewardBoxHandler{detector};
    TouchableOfferHandler<Toys::GiftBox> giftBoxHandler{detector, TouchTags::GIFT_BOX};
    TouchableOfferHandler<House::CapsuleSpot> capsuleSpotHandler{detector, TouchTags::CAPSULE_SPOT};
    TouchableDoorHandler<InteractableWorldObject> houseHandler{detector, TouchTags::HOUSE};
    TouchableDoorHandler<InteractableWorldObject> vendingMachineHandler{detector, TouchTags::VENDING_MACHINE};
    TouchableObjectHandler<FeedingStation> feedingStationHandler{detector, TouchTags::FEEDING_STATION};
    WorldObjectHandler wardrobeAccessoryHandler{detector, TouchTags::WARDROBE_ACCESSORY};
    WorldObjectHandler decorationHandler{detector, TouchTags::DECORATION};
    /// In the order in which a touch is offered to them.
    const std::vector<ITouchableObjectHandler*> handlers{
        &charHandler,           &clothCapsuleHandler,     &foodItemHandler,          &rewardBoxHandler,
        &giftBoxHandler,        &occupiableObjectHandler, &capsuleSpotHandler,       &houseHandler,
        &vendingMachineHandler, &feedingStationHandler,   &wardrobeAccessoryHandler, &decorationHandler,
    };

    InputState state = InputState::Disabled;
    bool hasClicked = false;      // in the present press
    bool hasCameraMoved = false;  // likewise
    bool isEcho = false;          // the press means something that has gone
    bool hasCarried = false;      // what it has picked up; else it has only poked it
    bool hasStayed = true;        // where it came down
    engine::Vec2 dragStart{0};
    double lastClickTime = 0;
    int lastFinger = 0;
    engine::Vec2 lastTouchPosition{0};
};

}  // namespace HubArea
