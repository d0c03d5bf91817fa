#pragma once

#include "engine/interface/CanvasGroup.h"
#include "game/Utils/HideableComponent.h"

namespace Shared {

/// A panel that fades with the CanvasGroup on its object.
class Hideable : public Utils::HideableComponent {
public:
    bool IsInteractable() const override { return Group().isInteractable; }
    void SetAlpha(float alpha) override { Group().alpha = std::max(alpha, minAlpha); }
    void ToggleRaycast(bool isEnabled) override {
        Group().isInteractable = Group().isBlocking = isEnabled || isAlwaysUsable;
    }

    FIELDS(Hideable, Utils::HideableComponent, minAlpha, isAlwaysUsable)

private:
    engine::CanvasGroup& Group() const { return *Get<engine::CanvasGroup>(); }

    float minAlpha = 0;           // it never fades further
    bool isAlwaysUsable = false;  // takes taps while it is faded, too
};

}  // namespace Shared
