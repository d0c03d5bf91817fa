#pragma once

#include "game/HubArea/Tutorials/DelayedHubTutorialBase.h"

namespace HubArea {

/// Pets that play charge the battery: one is sent into the first toy, and the hand taps there until the
/// battery has more energy.
class ToyEnergyTutorial : public DelayedHubTutorialBase {
public:
    using DelayedHubTutorialBase::DelayedHubTutorialBase;

    HubTutorials Tutorial() const override { return HubTutorials::ToyEnergyTutorial; }
    bool CompletedPrematurely() const override { return completedPrematurely; }
    bool CanExecute() override;
    void Clear() override;
    void OnCharacterRemove() override;

private:
    float WaitTime() const override { return 8; }
    float ResetTimeMultiplier() const override { return 1; }
    bool TryInit() override;
    void StartTutorial() override;
    bool CanComplete() override;
    void CompleteTutorial() override { ClearAndPointAtClaw(); }

    void SetupCharacters();
    void SetupTutorial(CharControllerBase& pet);
    void LightToyWith(CharControllerBase& pet);
    void TryMoveCharactersOutOfTheWay();

    engine::Ref<Toys::ToyBase> toy;
    engine::Ref<CharControllerBase> character;  // the pet in the toy
    int energyAtStart = 0;
    bool completedPrematurely = false;  // the pet has left the toy
};

/// The battery is empty: without any more ado, a pet goes into a toy and the hand points there, until there
/// is energy again.
class ToyEnergyRecurrentTutorial : public HubTutorialBase {
public:
    ToyEnergyRecurrentTutorial(int priority, const TutorialHub& hub) : HubTutorialBase(priority), hub(hub) {}

    HubTutorials Tutorial() const override { return HubTutorials::RecurrentToyEnergyTutorial; }
    TutorialExecutionType Type() const override { return TutorialExecutionType::Recurrent; }
    bool CanExecute() override;
    void TryExecute(bool canActivate) override;
    void Clear() override;

private:
    /// Sends a pet into the first toy. When all are in toys, it is the toy of the first one.
    Toys::ToyBase* FillToy();

    const TutorialHub& hub;
};

}  // namespace HubArea
