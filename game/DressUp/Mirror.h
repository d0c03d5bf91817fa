#pragma once

#include "game/DressUp/CharacterAnimationsController.h"

namespace DressUp {

/// The glass behind the pet. Who touches it calls the reflection.
class Mirror : public engine::Component, public engine::PointerDownHandler {
public:
    void OnPointerDown(engine::PointerEvent&) override { pet->CallReflection(); }

    FIELDS(Mirror, engine::Component, pet)

private:
    engine::Ref<CharacterAnimationsController> pet;
};

}  // namespace DressUp
