#pragma once

#include "engine/interface/CanvasGroup.h"
#include "game/Utils/HideableComponent.h"

namespace Shared {

/// A panel that fades with the CanvasGroup on its object.
class Hideable : public Utils::HideableComponent {
public:
    bool IsInteractable() const override { return Group().isInteractable; }
    void SetAlpha(float alpha) override { Group().alpha = std::max(alpha, minAlpha); }
    void ToggleRaycast(bool isEnabled) override { Group().isInteractable = Group().isBlocking = isEnabled; }

    FIELDS(Hideable, Utils::HideableComponent, minAlpha)

private:
    engine::CanvasGroup& Group() const { return *Get<engine::CanvasGroup>(); }

    float minAlpha = 0;  // it never fades further
};

}  // namespace Shared
