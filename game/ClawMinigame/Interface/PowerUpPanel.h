#pragma once

#include "engine/base/OrderedMap.h"
#include "game/ClawMinigame/Interface/PowerUpButton.h"

namespace ClawMinigame {

using PowerUpCounts = engine::OrderedMap<ClawType, int>;
using PowerUpPictures = engine::OrderedMap<ClawType, engine::AssetRef<engine::Texture>>;

/// A button for each power-up that the player may own, in the order of the saved counts.
class PowerUpPanel : public engine::Component {
public:
    engine::Event<void(ClawType type)> PowerUpSelected;

    /// Without the counts, the buttons wait for UpdatePowerUpsTurnsAmount.
    void Init(const PowerUpCounts& counts, const PowerUpPictures& pictures, bool areCountsShown);
    void UpdatePowerUpsTurnsAmount(const PowerUpCounts& counts);
    void SetPowerUpTurnsAmount(ClawType type, int amount);
    /// The claw that is in play now.
    void SelectButton(ClawType type);
    void ToggleAllButtonsInteraction(bool isOn);
    /// One after the other.
    void PulsateButtons();

    /// None for a claw without one.
    PowerUpButton* FindButton(ClawType type) const;

    FIELDS(PowerUpPanel, engine::Component, powerUpButtons)

protected:
    void OnCreated() override;

private:
    std::vector<engine::Ref<PowerUpButton>> powerUpButtons;

    bool isReady = false;
    ClawType selectedType{};
};

}  // namespace ClawMinigame
