#pragma once

#include "game/HubArea/Tutorials/DelayedHubTutorialBase.h"

namespace HubArea {

/// Something in the world can be bought with materials, and the player has not thought of it: the hand taps
/// on it.
class PurchaseTutorialBase : public DelayedHubTutorialBase {
public:
    using DelayedHubTutorialBase::DelayedHubTutorialBase;

protected:
    float WaitTime() const override { return 8; }

    void PointAt(InteractableWorldObject& object, float offsetY);
    /// Others may have the screen, unless there is something to open.
    void GiveUp();
};

/// The gift box of a toy.
class GiftUnboxTutorial : public PurchaseTutorialBase {
public:
    using PurchaseTutorialBase::PurchaseTutorialBase;

    HubTutorials Tutorial() const override { return HubTutorials::GiftUnboxTutorial; }
    TutorialExecutionType Type() const override { return TutorialExecutionType::Recurrent; }
    bool CanExecute() override;

private:
    Toys::GiftBox* GetAnyPurchasableGiftBox() const;
    void StartTutorial() override;
    /// A box that was opened is soon gone.
    bool CanComplete() override { return stage.IsUp() && (!giftBox || giftBox->isOpened); }

    engine::Ref<Toys::GiftBox> giftBox;  // what it points at
};

/// One more spot for capsules.
class HouseUpgradeTutorial : public PurchaseTutorialBase {
public:
    using PurchaseTutorialBase::PurchaseTutorialBase;

    HubTutorials Tutorial() const override { return HubTutorials::HouseUpgradeTutorial; }
    std::vector<HubTutorials> RequiredTutorials() const override { return {HubTutorials::GiftUnboxTutorial}; }
    bool CanExecute() override { return IsActive() || hub.house.TryGetAnyLockedPurchasableSpot(); }

private:
    void StartTutorial() override;
    bool CanComplete() override { return stage.IsUp(); }
};

}  // namespace HubArea
