#pragma once

#include "engine/skeleton/SkeletonGraphic.h"
#include "game/Shared/Interface/Buttons/BaseUIButton.h"
#include "game/Sound/Data/HubUISound.h"

namespace HubArea {

/// Leads to the claw machine. It wakes up when the battery holds a unit of energy, and calls for the player
/// when the battery is full. While it is locked, no game can start. The hub's UI manager drives it; its
/// picture is an Image on the same object, which shows the waking button.
class ClawButton : public Shared::BaseUIButton {
public:
    /// Begins locked.
    void Init();

    void Unlock(bool isEnergyFull);
    /// Locks it and calms it down.
    void Disable(bool isEnergyFull);
    /// When the energy has changed.
    void TryPlayHint(bool isEnergyFull);

    /// The claw on it catches energy that has flown here.
    void Catch();
    /// It leaps for joy: there is one more turn.
    void Cheer();
    /// Its part in a scene that others begin.
    void ActAlong(std::string_view movement) { PlayAbove(movement); }
    /// The sleeping claw has been tapped: it talks in its sleep, in another way each time.
    void Stir();

    /// Whether a tap starts the game.
    bool IsActivated() const { return isActivated && HasRequiredEnergyAmount(); }

    int turnsToBeckon = 2;   // a single one is not worth the way
    float energyToStir = 1;  // from which on it no longer sleeps well

    FIELDS(ClawButton, Shared::BaseUIButton, inactiveButtonSprite, sign, turnsToBeckon, energyToStir,
           soundsPack)

protected:
    /// Also without energy, so that the player can be told what is missing.
    bool CanClick() const override { return BaseUIButton::CanClick() && !(isLocked && isActivated); }

private:
    bool HasRequiredEnergyAmount() const;
    void UpdateState();
    void StartHintAnimation();
    void StopHint();
    /// The claw on it sleeps without energy, peeps when there is nearly enough, and beckons when there are
    /// several turns.
    void UpdateSign();
    bool IsAsleep() const { return sign->IsPlaying("Sleep") || sign->IsPlaying("Peep"); }
    /// Once, whatever it does otherwise.
    engine::TrackEntryPtr PlayAbove(std::string_view gesture);

    engine::AssetRef<engine::Texture> inactiveButtonSprite;
    engine::Ref<engine::SkeletonGraphic> sign;
    engine::AssetRef<Sound::HubUISoundsPackData> soundsPack;

    engine::AssetRef<engine::Texture> activeButtonSprite;
    bool isLocked = false;
    bool isActivated = true;
};

}  // namespace HubArea
