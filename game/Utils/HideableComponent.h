#pragma once

#include "engine/objects/Component.h"
#include "game/Enums/Directions.h"

namespace Utils {

using namespace Enums;

/// Something on the screen that fades away when other things need its place.
class HideableComponent : public engine::Component {
public:
    Directions PlacementOnScreen() const { return placementOnScreen; }

    virtual bool IsInteractable() const = 0;
    virtual void SetAlpha(float alpha) = 0;
    virtual void ToggleRaycast(bool isEnabled) = 0;

    FIELDS(HideableComponent, engine::Component, placementOnScreen)

private:
    Directions placementOnScreen{};  // the side of the screen where it sits
};

}  // namespace Utils
