#pragma once

#include "game/HubArea/Chars/InteractableCharBase.h"
#include "game/HubArea/Input/TouchableObjectHandler.h"

namespace HubArea {

class CapsuleController;
class CharControllerBase;
class CharDragModule;
class TouchableOccupiableObjectHandler;

/// Pets are picked up as soon as a finger touches them. One that plays in an object has to be pulled; a tap
/// on it is meant for the object. Capsules are only tapped.
class TouchableCharHandler : public TouchableObjectHandler<InteractableCharBase> {
public:
    engine::Event<void(CapsuleController&)> CapsuleTouchStarted;

    TouchableCharHandler(const TouchableDetector& detector, CharDragModule& charDrag,
                         TouchableOccupiableObjectHandler& occupiableObjectHandler);

    /// Also pulls out the pet of the object that was pressed, when the finger has moved on from there: small
    /// pets bounce away from under it.
    std::optional<InputState> ProcessInput(InputType type, engine::Vec2 touchPosition) override;
    /// For a press that nothing else has taken: a pet in an object close to the finger counts as pressed.
    std::optional<InputState> ProcessPressBeside(engine::Vec2 touchPosition);
    /// The finger was lifted, or the press went to something else.
    void ForgetPress() { pressedPet = nullptr; }

private:
    InputState HandleDetectedTouchable(InteractableCharBase& character, InputType type,
                                       engine::Vec2 touchPosition) override;
    /// As soon as the finger has gone far enough from where it pressed the pet.
    InputState PullOut(engine::Vec2 touchPosition);
    /// One that plays in an object, which a finger easily misses.
    CharControllerBase* TryGetPetNear(engine::Vec2 touchPosition) const;

    CharDragModule& charDrag;
    TouchableOccupiableObjectHandler& occupiableObjectHandler;
    engine::Ref<CharControllerBase> pressedPet;  // in an object
    engine::Vec2 pressPosition{0};
};

}  // namespace HubArea
