#pragma once

#include "game/HubArea/Chars/OccupiableObject.h"
#include "game/HubArea/Input/TouchableObjectHandler.h"

namespace HubArea {

class PetPull;

/// Objects with pets in them answer to every tap, and the finger stays on them. If it went down on a pet, it
/// may go on to pull it out.
class TouchableOccupiableObjectHandler : public TouchableObjectHandler<OccupiableObject> {
public:
    TouchableOccupiableObjectHandler(const TouchableDetector& detector, PetPull& petPull);

    /// The finger went down on a pet in an object, or right beside it. Does what a tap on the object would.
    void TapPetInObject(engine::Vec2 touchPosition);

private:
    InputState HandleDetectedTouchable(OccupiableObject& object, InputType type,
                                       engine::Vec2 touchPosition) override;

    PetPull& petPull;
};

}  // namespace HubArea
