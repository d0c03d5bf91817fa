#include "game/HubArea/Input/TouchableCharHandler.h"

#include "game/HubArea/ClawRewards/RewardBoxBase.h"
#include "game/HubArea/House/CapsuleController.h"
#include "game/HubArea/Input/CharDragModule.h"
#include "game/HubArea/Input/TouchTags.h"
#include "game/HubArea/Input/TouchableOccupiableObjectHandler.h"
#include "game/HubArea/Toys/GiftBox.h"

namespace HubArea {

namespace {

float Depth(const TouchableObjectBase& object) {
    return object.GetTransform().Position().z;
}

}  // namespace

TouchableCharHandler::TouchableCharHandler(const TouchableDetector& detector, CharDragModule& charDrag,
                                           TouchableOccupiableObjectHandler& occupiableObjectHandler)
    : TouchableObjectHandler(detector, TouchTags::CHARACTER),
      charDrag(charDrag),
      occupiableObjectHandler(occupiableObjectHandler) {}

std::optional<InputState> TouchableCharHandler::ProcessInput(InputType type, engine::Vec2 touchPosition) {
    // A grown pet is so round that it reaches further forward than the baby before it.
    InteractableCharBase* found = nullptr;
    const auto standsBefore = [&](const InteractableCharBase& each) {
        return (!found || Depth(each) < Depth(*found)) && !IsHidden(each, touchPosition);
    };
    while (auto* next = detector.TryGetTouchable<InteractableCharBase>(touchPosition, filter, standsBefore)) {
        found = next;
    }
    return found ? std::optional(HandleDetectedTouchable(*found, type, touchPosition)) : std::nullopt;
}

void TouchableCharHandler::TapReadyCapsule(engine::Vec2 touchPosition) {
    const auto isReady = [](const CapsuleController& each) { return each.IsReady(); };
    if (auto* capsule = detector.TryGetTouchable<CapsuleController>(touchPosition, filter, isReady)) {
        CapsuleTouchStarted.Raise(*capsule);
    }
}

bool TouchableCharHandler::IsHidden(const InteractableCharBase& character, engine::Vec2 touchPosition) const {
    const auto* pet = dynamic_cast<const CharControllerBase*>(&character);
    if (!pet || pet->IsPlacedInOccupiableObject()) {
        return false;
    }
    const auto isUsedBefore = [pet](const OccupiableObject& object) {
        return object.IsOccupied() && Depth(object) < Depth(*pet);
    };
    const auto isShownBefore = [pet](const ClawRewards::RewardBoxBase& box) {
        return box.IsVisualActive() && Depth(box) < Depth(*pet);
    };
    const auto isForSaleBefore = [pet](const Toys::GiftBox& box) { return Depth(box) < Depth(*pet); };
    return detector.TryGetTouchable<OccupiableObject>(touchPosition, TouchTags::OCCUPIABLE_OBJECT,
                                                      isUsedBefore) ||
           detector.TryGetTouchable<Toys::GiftBox>(touchPosition, TouchTags::GIFT_BOX, isForSaleBefore) ||
           detector.TryGetTouchable<ClawRewards::RewardBoxBase>(touchPosition, TouchTags::REWARD_BOX,
                                                                isShownBefore);
}

InputState TouchableCharHandler::HandleDetectedTouchable(InteractableCharBase& character, InputType type,
                                                         engine::Vec2 touchPosition) {
    auto* pet = dynamic_cast<CharControllerBase*>(&character);
    auto* capsule = dynamic_cast<CapsuleController*>(&character);
    if (capsule && type == InputType::Clicked) {
        CapsuleTouchStarted.Raise(*capsule);
    }
    if (!pet || type == InputType::None) {
        return InputState::Normal;
    }
    if (type == InputType::Clicked && pet->IsPlacedInOccupiableObject()) {
        occupiableObjectHandler.TapPetInObject(touchPosition);
        return InputState::Normal;
    }
    charDrag.BeginDrag(*pet, touchPosition);
    return InputState::DragChar;
}

}  // namespace HubArea
