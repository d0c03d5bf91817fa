#include "game/HubArea/Tutorials/PurchaseTutorials.h"

#include "engine/base/Time.h"
#include "engine/input/Touches.h"
#include "game/HubArea/Chars/OccupiableObjectsMediator.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"

namespace HubArea {

namespace {

bool IsHouseCalm() {
    return SavedData::SavedDataManager::Instance().HubData().spots.AllCapsulesSpotsAreEmpty();
}

}  // namespace

PurchaseTutorialBase::PurchaseTutorialBase(int priority, const TutorialHub& hub)
    : DelayedHubTutorialBase(priority, hub) {
    hub.inputManager.NothingTouched.Subscribe(this, &PurchaseTutorialBase::Decline);
}

void PurchaseTutorialBase::Decline() {
    constexpr double SURPRISE = 1.5;  // the finger was busy with something when it went dark
    if (stage.IsUp() && engine::Time::Now() > shownSince + SURPRISE) {
        hasDeclined = true;
        Clear();
        ReturnCamera();
        hub.beginOthers();
    }
}

void PurchaseTutorialBase::GiveUp() {
    Clear();
    if (IsHouseCalm()) {
        hub.beginOthers();
    }
}

void PurchaseTutorialBase::ReturnCamera() {
    constexpr float TAP_TIME = 0.4f;  // a longer touch moves the camera itself
    engine::Tween::Call(&hub.camera, TAP_TIME, [&camera = hub.camera, x = cameraBefore] {
        if (!camera.isLocked && engine::Touches::All().empty()) {
            camera.MoveCameraToX(x);
        }
    });
}

void PurchaseTutorialBase::PointAt(InteractableWorldObject& object) {
    shownSince = engine::Time::Now();
    cameraBefore = hub.camera.GetCameraPos().x;
    stage.PointAt(object, Shared::HintAnimations::Tap);
    stage.LookAt(object.GetCenterPosition());
    stage.Light({&object});
    stage.HideInterface();
}

// ---- Toys

bool GiftUnboxTutorial::IsAnythingForSale() {
    return IsHouseCalm() && GetAnyPurchasableGiftBox();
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
        GiveUp();
    }
}

// ---- The house

void HouseUpgradeTutorial::StartTutorial() {
    if (House::CapsuleSpot* spot = hub.house.TryGetAnyLockedPurchasableSpot()) {
        PointAt(*spot);
    } else {
        GiveUp();
    }
}

}  // namespace HubArea
