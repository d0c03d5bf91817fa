/*
 * Takes one spot from locked through empty and reserved to occupied, and back to empty. State
 * changes go through SetSpotState, which saves, redraws and then tells listeners. What lies on the
 * spot comes from its saved record, which decides between the pet's and the clothing controller,
 * so the record must be written before a capsule is added. Unlocking starts the sign's leap first
 * and changes the state after it.
 */
#include "game/HubArea/House/CapsuleSpot.h"

#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"

namespace HubArea::House {

using SavedData::SavedDataManager;

// The id has to be set before the state, since the state is saved under it. Both capsules are off
// and forgotten by then, so listeners find the spot bare.
void CapsuleSpot::Init(int newSpotId, CapsuleSpotState newState, int newPrice) {
    spotId = newSpotId;
    price = newPrice;
    capsule = nullptr;
    charCapsule->Owner().SetActive(false);
    clothingCapsule->Owner().SetActive(false);
    SetSpotState(newState);
}

// Listeners come last and find the state saved and shown. Setting the same state again still saves
// and raises the event.
void CapsuleSpot::SetSpotState(CapsuleSpotState newState) {
    state = newState;
    ToggleInteractableCollider(state == CapsuleSpotState::Locked);
    SavedDataManager::Instance().HubData().spots.SetCapsuleSpotState(spotId, state);
    UpdateGraphics();
    SpotStateChanged.Raise(*this, state);
}

void CapsuleSpot::UpdateGraphics() {
    const bool isLocked = state == CapsuleSpotState::Locked;
    platform->SetActive(!isLocked);
    // The sign outlives the locked state until its leap is over.
    priceSign->SetActive(isLocked || signLeap.IsRunning());
    if (isLocked) {
        UpdatePriceVisual();
    }
}

// Can exceed 1: 150 materials for a price of 120 give 1.25. A price of 0 counts as fully paid,
// which also avoids dividing by zero.
float CapsuleSpot::PaidShare() const {
    const auto materials = static_cast<float>(SavedDataManager::Instance().PlayerData().Materials());
    return price > 0 ? materials / static_cast<float>(price) : 1;
}

void CapsuleSpot::UpdatePriceVisual() {
    const bool isAffordable = IsAffordable();
    priceText->SetText(std::to_string(price));
    priceText->color = isAffordable ? priceEnoughColor : priceNotEnoughColor;
    currencyIcon->color = isAffordable ? engine::WHITE : iconNotEnoughColor;
    jar->Show(PaidShare());
}

void CapsuleSpot::OnTouchEnd() {
    InteractableWorldObject::OnTouchEnd();
    if (state == CapsuleSpotState::Locked && !IsAffordable()) {
        jar->ShowRoom();
    }
}

// ---- Its capsule

bool CapsuleSpot::TryAddCapsule(const Shared::CharactersData& kinds, bool startTimer) {
    if (state != CapsuleSpotState::Empty && state != CapsuleSpotState::Reserved) {
        return false;
    }
    // Placed before the state changes, so that listeners to the change already get it from
    // Capsule().
    PlaceCapsule(kinds, startTimer);
    SetSpotState(CapsuleSpotState::Occupied);
    return true;
}

// Leaves the state alone, which lets RestartCapsule use it on an occupied spot without raising an
// event.
void CapsuleSpot::PlaceCapsule(const Shared::CharactersData& kinds, bool startTimer) {
    const auto& saved =
        SavedDataManager::Instance().HubData().spots.CapsuleSpots().at(static_cast<size_t>(spotId));
    if (saved.spotType == Enums::CapsuleSpotType::Clothing) {
        clothingCapsule->Init(saved, spotId);
        capsule = *clothingCapsule;
    } else {
        const int taps = kinds.Character(saved.capsuleType).capsuleHatchTapCount;
        charCapsule->Init(saved, spotId, taps, startTimer);
        capsule = *charCapsule;
    }
}

void CapsuleSpot::RestartCapsule(const Shared::CharactersData& kinds) {
    // A capsule that is opening is left as it is, because setting it up again would cancel the
    // opening and its callback.
    if (CharCapsule() && !Capsule()->Handler().IsCapsuleBeingOpened()) {
        PlaceCapsule(kinds, true);
    }
}

// Locked and empty spots stay untouched, without an event. The capsule is only forgotten here; its
// object is not switched off.
void CapsuleSpot::ClearCapsule() {
    if (state == CapsuleSpotState::Reserved || state == CapsuleSpotState::Occupied) {
        capsule = nullptr;
        SetSpotState(CapsuleSpotState::Empty);
    }
}

void CapsuleSpot::UpdateManually() {
    if (capsule) {
        capsule->UpdateManually();
    }
}

void CapsuleSpot::TryStartTimer() {
    if (CapsuleController* pet = CharCapsule()) {
        pet->GetTimer().StartTimer();
        pet->UpdateManually();
    }
}

void CapsuleSpot::TrySkipTimer(int seconds) {
    if (const CapsuleController* pet = CharCapsule()) {
        pet->GetTimer().AddSkippedSeconds(seconds);
        // Saves the timer's running total, not just the seconds added now.
        SavedDataManager::Instance().HubData().spots.SetCapsuleSpotTimerSkippedTime(
            spotId, pet->GetTimer().SkippedSeconds());
    }
}

// ---- Its price

bool CapsuleSpot::TryBuyAndUnlockSpot(const engine::Callback<void()>& unlocked) {
    SavedData::PlayerDataManager& player = SavedDataManager::Instance().PlayerData();
    // The price is checked first, because TryUnlockSpot already changes and saves the state when
    // it succeeds.
    if (player.Materials() < price || !TryUnlockSpot()) {
        return false;
    }
    unlocked();
    player.SetMaterials(player.Materials() - price);
    return true;
}

bool CapsuleSpot::TryUnlockSpot() {
    if (state != CapsuleSpotState::Locked) {
        return false;
    }
    // Has to come before the state change: UpdateGraphics hides the sign unless the leap is
    // already running.
    PlayUnlocked();
    SetSpotState(CapsuleSpotState::Empty);
    return true;
}

void CapsuleSpot::PlayUnlocked() {
    constexpr float POP_TIME = 0.6f;
    constexpr float LEAP_TIME = 1.1f;
    constexpr float HIGH = 2.8f;
    constexpr float TURN = -720;
    constexpr float SIZE = 1.5f;  // on top, where it is seen best
    engine::Transform& place = platform->GetTransform();
    const engine::Vec3 usual = place.LocalScale();
    place.SetScale(0);
    place.TweenScale(usual, POP_TIME).SetEase(engine::Ease::OutBack);

    engine::Transform& sign = priceSign->GetTransform();
    sign.KillTweens();
    sign.SetLocalEuler(engine::Vec3(0));
    // Height is a parabola: 0 at the start, 1 halfway, 0 at the end. Halfway the sign is 2.8 up,
    // turned by -360 degrees and 1.5 times its size; at the end it has shrunk to nothing. Place
    // and size are captured before the leap, so each step is worked out from the same start.
    const auto leap = [&sign, foot = sign.LocalPosition(), size = sign.LocalScale()](float share) {
        const float height = 4 * share * (1 - share);
        sign.SetLocalPosition(foot + engine::Vec3(0, HIGH * height, 0));
        sign.SetLocalEuler({0, 0, TURN * share});
        sign.SetScale(size * glm::mix(1 - share, SIZE, height));
    };
    // Linear, since the parabola already shapes the speed.
    signLeap = engine::Tween::Value(&sign, 0, 1, LEAP_TIME, {this, leap})
                   .SetEase(engine::Ease::Linear)
                   .OnComplete(this, [this, leap] {
                       // Puts the sign back at its place, upright and in full size, ready for when
                       // the spot is shown locked again.
                       leap(0);
                       priceSign->SetActive(false);
                   });
}

}  // namespace HubArea::House
