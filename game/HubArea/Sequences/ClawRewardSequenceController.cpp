/*
 * Has the claw bring a gift box or a shop bag and lets out what is in it. Place remembers
 * container, type and notice and hands the container to the claw, whose callbacks lead through
 * OnPickedUp and OnPlacedOnGround to the ReleaseRewards routine, which ends by calling the notice.
 * The remembered type also marks the controller as busy, so there is one delivery at a time.
 */
#include "game/HubArea/Sequences/ClawRewardSequenceController.h"

#include "engine/base/Time.h"
#include "game/SavedData/RewardsSavedDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"

namespace HubArea::Sequences {

using Effects::EffectType;
using engine::Vec3;

namespace {

// Seconds a gift waits on the ground. Setting timeOnGround to this value ends the wait.
constexpr float GIFT_PLACE_SEQUENCE_DELAY = 5;
constexpr int FADE_SORTING_ORDER = 3;  // above the dimmed world

SavedData::RewardsSavedDataManagerBase& SavedRewards() {
    return SavedData::SavedDataManager::Instance().RewardsData();
}

}  // namespace

void ClawRewardSequenceController::Init(const SequenceServices& services) {
    Area().InitCelebrationSpots();
    camera = services.camera;
    worldFade = services.worldFade;
    fxManager = services.fxManager;
    for (ClawRewards::ClawRewardContainerBase* each :
         std::initializer_list<ClawRewards::ClawRewardContainerBase*>{&*giftBox, &*shopBag}) {
        each->Owner().SetActive(false);
        each->Init(services.rewards);
    }
}

void ClawRewardSequenceController::OnEnabled() {
    giftBox->BoxClicked.Subscribe(this, &ClawRewardSequenceController::SkipGiftPlaceSequenceDelay);
}

void ClawRewardSequenceController::OnDisabled() {
    giftBox->BoxClicked.Unsubscribe(this);
}

// ---- Placing

void ClawRewardSequenceController::TryPlaceClawGift(RewardContainerType type, Notice whenDelivered) {
    // While busy the request is dropped and its notice is not called, unlike with an empty box
    // below, where it is called at once so that the caller can go on.
    if (IsSequencePlaying()) {
        return;
    }
    if (SavedRewards().IsClawRewardsBoxEmpty()) {
        return whenDelivered();
    }
    // Needed before CameraZoomIn, which keeps this container out of the dimming; Place sets it
    // only afterwards.
    container = giftBox.Get();
    CameraZoomIn();
    Place(*giftBox, type, std::move(whenDelivered));
}

bool ClawRewardSequenceController::TryPlaceShopBag(Notice whenDelivered) {
    if (IsSequencePlaying()) {
        return false;
    }
    if (SavedRewards().IsShopBagEmpty()) {
        whenDelivered();
        return false;
    }
    Place(*shopBag, RewardContainerType::ShopBag, std::move(whenDelivered));
    return true;
}

void ClawRewardSequenceController::Place(ClawRewards::ClawRewardContainerBase& newContainer,
                                         RewardContainerType type, Notice whenDelivered) {
    // All three are set before the claw is asked, because its callbacks read them.
    container = newContainer;
    sequenceType = type;
    delivered = std::move(whenDelivered);
    claw->TryPlaceObject(newContainer.Owner(), GetTransform().Position(), clawOffset,
                         {this, [this](engine::Object&) { OnPickedUp(); }}, {},
                         {this, [this](engine::Object&) { OnPlacedOnGround(); }}, FADE_SORTING_ORDER);
}

void ClawRewardSequenceController::OnPickedUp() {
    OnSequenceStarted(IsPlayingClawGiftSequence());
    container->Show(*sequenceType, FADE_SORTING_ORDER);
}

void ClawRewardSequenceController::OnPlacedOnGround() {
    constexpr Vec3 EFFECT_OFFSET{0, 0.5f, 0};
    const Vec3 place = container->GetTransform().Position() + EFFECT_OFFSET;
    fxManager->PlayEffect(EffectType::Impact, place);
    fxManager->PlayEffect(EffectType::ImpactSmoke, place);
    container->PlaceOnGround();
    // A bag starts at the full 5, so the loop in ReleaseRewards is not entered and it opens
    // without a wait. A gift starts at 0, which also discards any earlier tap.
    timeOnGround = IsPlayingClawGiftSequence() ? 0 : GIFT_PLACE_SEQUENCE_DELAY;
    StartRoutine(ReleaseRewards());
}

void ClawRewardSequenceController::SkipGiftPlaceSequenceDelay() {
    timeOnGround = GIFT_PLACE_SEQUENCE_DELAY;
}

// ---- On the ground

engine::Routine ClawRewardSequenceController::ReleaseRewards() {
    while (timeOnGround < GIFT_PLACE_SEQUENCE_DELAY) {
        timeOnGround += engine::Time::Delta();
        co_yield engine::NextFrame;
    }
    const bool isGift = IsPlayingClawGiftSequence();
    if (isGift) {
        RewardSpawnStarting.Raise();
    }
    bool isClose = isGift;
    for (const engine::Wait wait : container->GetItemsSpawnSubroutine()) {
        co_yield wait;
        // True once, after the first wait of the container's routine, and not at all for a bag,
        // for which the camera never came closer.
        if (std::exchange(isClose, false)) {
            CameraZoomOut();
        }
    }
    // Announced while the type is still set, so listeners still find this sequence playing.
    OnSequenceEnded({.interface = isGift});
    sequenceType.reset();
    // The type is reset first, or a delivery started by the notice would be refused as busy. The
    // notice is moved out before the call because that delivery stores its own in the same field.
    std::exchange(delivered, {})();
}

void ClawRewardSequenceController::CameraZoomIn() {
    constexpr float CAMERA_ZOOM = 1.5f;
    constexpr float CAMERA_OFFSET_Y = -2.4f;
    camera->Zoom(CAMERA_ZOOM, CAMERA_OFFSET_Y);
    worldFade->ShowExcept({&*claw, &*container}).SetColoringMode(ColoringType::Fill).PlayAlphaAnimation();
}

void ClawRewardSequenceController::CameraZoomOut() {
    camera->Zoom(1);
    worldFade->Hide();
    container->SetSortingOrder(FADE_SORTING_ORDER);  // what flies out is still in front
}

}  // namespace HubArea::Sequences
