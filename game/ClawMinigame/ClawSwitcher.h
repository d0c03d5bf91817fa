#pragma once

#include <vector>

#include "engine/base/Event.h"
#include "game/ClawMinigame/Claws/IClawController.h"

namespace ClawMinigame {

/// Where the turns of the claw in play come from.
enum class ClawMode {
    Default,    // the battery, or a power-up that was found in the machine
    IAPPowerUp  // the power-ups that the player owns
};

/// Knows all claws of the machine and which one is in play. While one comes, the one before it goes.
class ClawSwitcher : public engine::Tracked {
public:
    /// A claw is in play now, and about to show up.
    engine::Event<void(IClawController& claw)> ClawChanged;

    explicit ClawSwitcher(std::vector<IClawController*> claws) : claws(std::move(claws)) {}

    const std::vector<IClawController*>& All() const { return claws; }
    IClawController& Find(Enums::ClawType type) const;
    IClawController& Current() const { return *current; }
    bool IsInPlay(Enums::ClawType type) const { return current->Type() == type; }
    ClawMode Mode() const { return mode; }
    void SetMode(ClawMode newMode) { mode = newMode; }

    /// False when the claw has no turns left. The one before hides in any case.
    bool TrySet(IClawController& claw, ClawMode newMode, bool isErrorSuppressed = false);
    /// Hides the claw in play, so that the next one comes to the middle of the machine.
    void Clear();

    /// Once a frame.
    void UpdateManually();

private:
    std::vector<IClawController*> claws;
    IClawController* current = nullptr;
    IClawController* previous = nullptr;  // as long as it is hiding
    ClawMode mode{};
};

}  // namespace ClawMinigame
