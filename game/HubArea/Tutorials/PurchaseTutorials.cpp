#include "game/HubArea/Tutorials/PurchaseTutorials.h"

#include "game/HubArea/Chars/OccupiableObjectsMediator.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"

namespace HubArea {

void PurchaseTutorialBase::PointAt(InteractableWorldObject& object) {
    stage.PointAt(object, Shared::HintAnimations::Tap);
    stage.LookAt(object.GetCenterPosition());
    stage.Light({&object});
    stage.HideInterface();
}

// ---- Toys

bool GiftUnboxTutorial::CanExecute() {
    const bool isHouseCalm =
        SavedData::SavedDataManager::Instance().HubData().spots.AllCapsulesSpotsAreEmpty();
    return IsActive() || (isHouseCalm && GetAnyPurchasableGiftBox());
}

Toys::GiftBox* GiftUnboxTutorial::GetAnyPurchasableGiftBox() const {
    const int materials = SavedData::SavedDataManager::Instance().PlayerData().Materials();
    const auto& boxes = hub.occupiableObjectsMediator.GiftBoxes();
    const auto found =
        std::ranges::find_if(boxes, [&](const Toys::GiftBox* box) { return box->price <= materials; });
    return found == boxes.end() ? nullptr : *found;
}

void GiftUnboxTutorial::StartTutorial() {
    hub.inputManager.CancelDragState();
    giftBox = GetAnyPurchasableGiftBox();
    if (giftBox) {
        PointAt(*giftBox);
    } else {
        Clear();
    }
}

// ---- The house

void HouseUpgradeTutorial::StartTutorial() {
    if (House::CapsuleSpot* spot = hub.house.TryGetAnyLockedPurchasableSpot()) {
        PointAt(*spot);
    } else {
        Clear();
    }
}

}  // namespace HubArea
