#pragma once

#include "game/HubArea/Chars/InteractableCharBase.h"
#include "game/HubArea/Input/TouchableObjectHandler.h"

namespace HubArea {

class CapsuleController;
class CharDragModule;
class TouchableOccupiableObjectHandler;

/// Pets are picked up as soon as a finger touches them. One that plays in an object has to be snatched by a
/// quick finger, or pulled (PetPull); a tap on it is meant for the object. Behind a box or an object in use
/// nobody sees a pet, so the finger means the box or the object. Capsules are only tapped.
class TouchableCharHandler : public TouchableObjectHandler<InteractableCharBase> {
public:
    engine::Event<void(CapsuleController&)> CapsuleTouchStarted;

    TouchableCharHandler(const TouchableDetector& detector, CharDragModule& charDrag,
                         TouchableOccupiableObjectHandler& occupiableObjectHandler);

    std::optional<InputState> ProcessInput(InputType type, engine::Vec2 touchPosition) override;
    /// The one that can be opened, whoever stands before it.
    void TapReadyCapsule(engine::Vec2 touchPosition);

private:
    bool IsHidden(const InteractableCharBase& character, engine::Vec2 touchPosition) const;
    InputState HandleDetectedTouchable(InteractableCharBase& character, InputType type,
                                       engine::Vec2 touchPosition) override;

    CharDragModule& charDrag;
    TouchableOccupiableObjectHandler& occupiableObjectHandler;
};

}  // namespace HubArea
