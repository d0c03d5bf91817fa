/*
 * Lets the shop's machine pop up in the hub, plays its idle and click animations and changes the
 * item in its window. Init starts two things that run side by side: the tween that makes the
 * machine grow, and the ShowItems routine, which goes on for as long as there are items. Touches
 * are ignored until the tween has ended and the idle animation has begun.
 */
#include "game/HubArea/Trade/VendingMachineController.h"

#include "game/Effects/EffectsManager.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Utils/CollectionExtensions.h"

namespace HubArea {

using enum VendingMachineAnimations;

namespace {

// Separate tracks let the idle loop run on while an item changes or a click is shown.
enum Track { MAIN, ITEM, CLICK };

VendingMachineAnimations OneOf(VendingMachineAnimations one, VendingMachineAnimations other) {
    return engine::Random::CoinToss() ? one : other;
}

}  // namespace

void VendingMachineController::Init(Effects::EffectsManager& effects) {
    constexpr float APPEAR_TIME = 0.45f;
    constexpr engine::Vec3 EFFECT_OFFSET{0, 1.15f, 0};
    isInitializing = true;
    Owner().SetActive(true);
    const auto area = SavedData::SavedDataManager::Instance().PlayerData().CurrentArea();
    // The skins of the skeleton have to be named like the values of the area enum.
    animator->SpineRenderer().GetSkeleton().SetSkin(engine::NameOf(area));
    StartRoutine(ShowItems());

    engine::Transform& machine = GetTransform();
    // A tween left from before would work against the new scale.
    machine.KillTweens();
    machine.SetScale(0);
    machine.TweenScale(1, APPEAR_TIME).SetEase(engine::Ease::OutBack).OnComplete(this, [this] {
        isInitializing = false;
        PlayIdleAnimation();
    });
    effects.PlayEffect(Effects::EffectType::StarExplosion01, machine.Position() + EFFECT_OFFSET);
}

void VendingMachineController::ToggleActiveIdleAnimation(bool isActive) {
    // Repeated calls with the same value must not start the idle animation over again.
    if (isActive != isPlayingActiveIdle) {
        isPlayingActiveIdle = isActive;
        PlayIdleAnimation();
    }
}

void VendingMachineController::PlayIdleAnimation() {
    // The animation loops, so the drawn idle stays until the next call.
    animator->PlayAnimationOnTrack(isPlayingActiveIdle ? IdleActive01 : OneOf(Idle01, Idle02), MAIN, true);
}

void VendingMachineController::OnTouchStart() {
    if (!isInitializing) {
        InteractableWorldObject::OnTouchStart();
        animator->PlayAnimationOnTrack(OneOf(OnClick01, OnClick02), CLICK);
        // Queued behind the click animation, it empties the track so that the idle pose shows
        // again.
        animator->AddEmptyAnimation(CLICK, 0.1f);
    }
}

void VendingMachineController::OnTouchEnd() {
    if (!isInitializing) {
        InteractableWorldObject::OnTouchEnd();
    }
}

engine::Routine VendingMachineController::ShowItems() {
    constexpr float DELAY_BETWEEN_ITEMS = 0.1f;
    constexpr float SHOWCASE_DURATION = 10;
    // The pause is added so that the picture is exchanged only after the old item has gone.
    const float hidingTime = animator->GetAnimationDuration(ItemHide) + DELAY_BETWEEN_ITEMS;
    // Without items the routine ends here; the inner loop would have nothing to yield on, and an
    // endless outer loop would hang.
    while (!itemSprites.empty()) {
        // Each round has a new order and shows every item once. The last item of one round may
        // also be the first of the next.
        for (const auto& item : Utils::GetShuffledCopy(itemSprites)) {
            animator->PlayAnimationOnTrack(ItemHide, ITEM);
            co_yield engine::Seconds(hidingTime);
            PutIntoWindow(item);
            animator->PlayAnimationOnTrack(ItemAppear, ITEM);
            co_yield engine::Seconds(SHOWCASE_DURATION);
        }
    }
}

void VendingMachineController::PutIntoWindow(const engine::AssetRef<engine::Texture>& item) {
    animator->SpineRenderer().GetSkeleton().HangPicture("itemTemplate", item);
}

}  // namespace HubArea
