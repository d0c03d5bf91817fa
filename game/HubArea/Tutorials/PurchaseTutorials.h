#pragma once

#include "game/HubArea/Tutorials/DelayedHubTutorialBase.h"
#include "game/SavedData/HubDataManagerBase.h"

namespace HubArea {

/// Something in the world can be bought with materials, and the player has not thought of it: the hand taps
/// on it. Nobody has to buy: who touches anything else is left alone with it for this visit.
class PurchaseTutorialBase : public DelayedHubTutorialBase {
public:
    PurchaseTutorialBase(int priority, const TutorialHub& hub);

    bool CanExecute() final { return IsActive() || (!hasDeclined && IsAnythingForSale()); }

protected:
    float WaitTime() const override { return 8; }

    virtual bool IsAnythingForSale() = 0;
    void PointAt(InteractableWorldObject& object);
    /// Others may have the screen, unless there is something to open.
    void GiveUp();

private:
    void Decline();
    /// To where the player was, since nobody may live near what is for sale.
    void ReturnCamera();

    bool hasDeclined = false;
    double shownSince = 0;
    float cameraBefore = 0;  // along x
};

/// The gift box of a toy.
class GiftUnboxTutorial : public PurchaseTutorialBase {
public:
    using PurchaseTutorialBase::PurchaseTutorialBase;

    HubTutorials Tutorial() const override { return HubTutorials::GiftUnboxTutorial; }
    TutorialExecutionType Type() const override { return TutorialExecutionType::Recurrent; }

private:
    bool IsAnythingForSale() override;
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

private:
    bool IsAnythingForSale() override { return hub.house.TryGetAnyLockedPurchasableSpot(); }
    /// Who has a capsule to open has no need of another place.
    bool CanUpdateTimer() const override {
        return PurchaseTutorialBase::CanUpdateTimer() &&
               SavedData::SavedDataManager::Instance().HubData().spots.AllCapsulesSpotsAreEmpty();
    }
    void StartTutorial() override;
    bool CanComplete() override { return true; }
};

}  // namespace HubArea
