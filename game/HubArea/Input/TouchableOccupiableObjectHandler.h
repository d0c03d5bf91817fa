#pragma once

#include "game/HubArea/Input/TouchableObjectHandler.h"
#include "game/HubArea/OccupiableObject.h"

namespace HubArea {

/// Objects with pets in them answer to every tap, and the finger stays on them.
class TouchableOccupiableObjectHandler : public TouchableObjectHandler<OccupiableObject> {
public:
    explicit TouchableOccupiableObjectHandler(const TouchableDetector& detector);

    /// The finger tapped on a pet. Does what a tap on the object would, when the pet sits in one there.
    void ProcessTapOnPetInObject(const CharControllerBase& pet, engine::Vec2 touchPosition);
    /// The pet nearest to the finger, of those in the object under it.
    CharControllerBase* TryGetPetInObject(engine::Vec2 touchPosition) const;

private:
    InputState HandleDetectedTouchable(OccupiableObject& object, InputType type,
                                       engine::Vec2 touchPosition) override;
};

}  // namespace HubArea
