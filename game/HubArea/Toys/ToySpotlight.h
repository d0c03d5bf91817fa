#pragma once

#include "game/HubArea/Toys/ToyBase.h"
#include "game/HubArea/View/WorldFade.h"

namespace HubArea::Toys {

/// Dims the hub around a toy while the player taps it, and for a moment after. When somebody else has dimmed
/// it, it leaves that as it is. The toys manager drives it.
class ToySpotlight : public engine::Tracked {
public:
    explicit ToySpotlight(WorldFade& worldFade);

    void Update();
    /// A tap: the more the toy is charged, the darker is the rest. Fingers still reach all toys in use.
    void ShineOn(ToyBase& toy, const std::vector<engine::Ref<ToyBase>>& toys);
    void TurnOff();

private:
    void OnFadeHidden() { isOn = false; }

    engine::Ref<WorldFade> worldFade;
    bool isOn = false;
    float timeSinceTap = 0;  // in seconds
};

}  // namespace HubArea::Toys
