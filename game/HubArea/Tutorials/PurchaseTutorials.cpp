/*
 * Points at something the player can buy: a gift box or a locked spot of the house. StartTutorial
 * looks for the target when the lesson begins, as it may have changed since the lesson was found
 * possible. It then frames the target through PointAt, or calls GiveUp, which lets other tutorials
 * begin if the house is calm.
 */
#include "game/HubArea/Tutorials/PurchaseTutorials.h"

#include "game/HubArea/Chars/OccupiableObjectsMediator.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"

namespace HubArea {

namespace {

bool IsHouseCalm() {
    return SavedData::SavedDataManager::Instance().HubData().spots.AllCapsulesSpotsAreEmpty();
}

}  // namespace

void PurchaseTutorialBase::GiveUp() {
    // Cleared first, so that this lesson's stage is gone before others are asked to begin.
    Clear();
    if (IsHouseCalm()) {
        hub.beginOthers();
    }
}

void PurchaseTutorialBase::PointAt(InteractableWorldObject& object, float offsetY) {
    constexpr float ZOOM = 1.5f;
    stage.PointAt(object, Shared::HintAnimations::Tap);
    stage.LookAt(object.GetCenterPosition().x, ZOOM, offsetY);
    stage.Light({&object});
    stage.HideInterface();
}

// ---- Toys

bool GiftUnboxTutorial::CanExecute() {
    // An active lesson stays valid even if no box can be bought any more.
    return IsActive() || (IsHouseCalm() && GetAnyPurchasableGiftBox());
}

Toys::GiftBox* GiftUnboxTutorial::GetAnyPurchasableGiftBox() const {
    const int materials = SavedData::SavedDataManager::Instance().PlayerData().Materials();
    const auto& boxes = hub.occupiableObjectsMediator.GiftBoxes();
    // The first affordable box, not the cheapest: with 100 materials and prices 120, 80 and 30 it
    // is the one for 80.
    const auto found =
        std::ranges::find_if(boxes, [&](const Toys::GiftBox* box) { return box->price <= materials; });
    return found == boxes.end() ? nullptr : *found;
}

void GiftUnboxTutorial::StartTutorial() {
    hub.inputManager.CancelDragState();
    giftBox = GetAnyPurchasableGiftBox();
    if (giftBox) {
        constexpr float HIGHER = 1.5f;
        PointAt(*giftBox, giftBox->GetTransform().Position().z - hub.camera.GetCameraPos().y + HIGHER);
    } else {
        GiveUp();
    }
}

// ---- The house

void HouseUpgradeTutorial::StartTutorial() {
    if (House::CapsuleSpot* spot = hub.house.TryGetAnyLockedPurchasableSpot()) {
        PointAt(*spot, 0);
    } else {
        GiveUp();
    }
}

}  // namespace HubArea
