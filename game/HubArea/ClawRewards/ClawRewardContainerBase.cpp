/*
 * Empties a container step by step in nested coroutines. Init connects the services once, Show
 * loads three ItemRewards from the saved lists for each delivery, and GetItemsSpawnSubroutine then
 * opens the container, sends off items, materials and coins in turn and switches the object off.
 * Inner routines are run by yielding each of their waits onwards, so whoever drives the outer
 * routine keeps the time for all. Derived classes supply the saved contents and the wait for the
 * opening.
 */
#include "game/HubArea/ClawRewards/ClawRewardContainerBase.h"

#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SavedData/Transfers.h"
#include "game/Sound/Sounds.h"

namespace HubArea::ClawRewards {

using Effects::EffectType;
using engine::Vec3;
using engine::Wait;
using Shared::BarTypes;
using Sound::GiftBoxSound;

namespace {

constexpr float TIME_BETWEEN_STEPS = 0.45f;

template <class Item>
std::vector<Prize> ToPrizes(const std::vector<Item>& list) {
    // Each element is converted to a Prize. The result is a copy, so the saved list may shrink
    // while the prizes are still being sent.
    return {list.begin(), list.end()};
}

}  // namespace

void ClawRewardContainerBase::Init(const RewardServices& newServices) {
    services = newServices;
    for (ItemRewards* each : Rewards()) {
        // Subscribed here because Show runs for every delivery and would do it again.
        each->ItemReleased.Subscribe(this, &ClawRewardContainerBase::OnItemReleased);
    }
    SetVisualActive(false);
}

void ClawRewardContainerBase::Show(RewardContainerType newType, int sortingOrder) {
    type = newType;
    PlayShowAnimation();
    // ItemRewards keeps a pointer to this list, so it has to outlive the delivery.
    SavedData::WaitingItems& saved = SavedItems();
    charCapsuleRewards->Init(services, saved, type, ToPrizes(saved.Capsules()));
    clothCapsuleRewards->Init(services, saved, type, ToPrizes(saved.Clothes()));
    foodItemRewards->Init(services, saved, type, ToPrizes(saved.Food()));
    SetSortingOrder(sortingOrder);
}

void ClawRewardContainerBase::PlaceOnGround() {
    constexpr Vec3 PUNCH{0.16f, -0.16f, 0};
    constexpr float PUNCH_TIME = 1.15f;
    PlaySound(GiftBoxSound::Drop);
    PlayPunchScaleAnimation(PUNCH, PUNCH_TIME, {.vibrato = 5, .elasticity = 0.2f});
}

// ---- Emptying

engine::Routine ClawRewardContainerBase::GetItemsSpawnSubroutine() {
    for (const Wait wait : GetSpawnWaitSubroutine()) {
        co_yield wait;
    }
    FXManager().PlayEffect(EffectType::Confetti, particlesPivot->Position());
    // Both amounts are read before anything is received, and the steps below go by these numbers.
    const int materials = Materials();
    const int coins = Coins();
    for (ItemRewards* each : Rewards()) {
        if (each->HasItems()) {
            for (const Wait wait : each->GetItemsSpawnSubroutine()) {
                co_yield wait;
            }
        }
    }
    if (materials > 0) {
        for (const Wait wait : SpawnMaterials(materials)) {
            co_yield wait;
        }
    }
    // SpawnCoins hides the container itself, midway through its own steps; without coins it has to
    // be done here.
    if (coins > 0) {
        for (const Wait wait : SpawnCoins(coins)) {
            co_yield wait;
        }
    } else {
        Hide();
        services.barsManager->HideBar(BarTypes::Materials);
    }
    // An item routine ends when its last item has set off, not when it has landed. The object
    // stays active until none is away.
    while (std::ranges::any_of(Rewards(), &ItemRewards::AreItemsAway)) {
        co_yield engine::NextFrame;
    }
    Owner().SetActive(false);
}

void ClawRewardContainerBase::OnItemReleased() {
    constexpr float PUNCH_TIME = 0.75f;
    PlaySound(GiftBoxSound::SpawnCapsule);
    Jump(PUNCH_TIME, 5);
}

engine::Routine ClawRewardContainerBase::SpawnMaterials(int amount) {
    auto flight =
        services.barsManager->GetMaterialsSpawnSubroutine(amount, TIME_BETWEEN_STEPS, CurrencyPosition());
    for (const Wait wait : FlyToBar(std::move(flight), GiftBoxSound::SpawnMaterials)) {
        co_yield wait;
    }
    // Received only after the flight, and before the total is read, so that the bar shows the new
    // sum.
    SavedData::ReceiveMaterials();
    const int total = SavedData::SavedDataManager::Instance().PlayerData().Materials();
    services.barsManager->UpdateAndShowBar(BarTypes::Materials, total, false);
}

engine::Routine ClawRewardContainerBase::SpawnCoins(int amount) {
    auto flight =
        services.barsManager->GetCoinsSpawnSubroutine(amount, TIME_BETWEEN_STEPS, CurrencyPosition());
    for (const Wait wait : FlyToBar(std::move(flight), GiftBoxSound::SpawnCoins)) {
        co_yield wait;
    }
    // The container vanishes first, then the coins are booked, and the bar shows the new total for
    // 0.45 seconds before it closes.
    co_yield engine::Seconds(TIME_BETWEEN_STEPS);
    Hide();
    SavedData::ReceiveCoins();
    const int total = SavedData::SavedDataManager::Instance().PlayerData().Coins();
    services.barsManager->UpdateAndShowBar(BarTypes::Coins, total, false);
    co_yield engine::Seconds(TIME_BETWEEN_STEPS);
    services.barsManager->HideBar(BarTypes::Coins);
}

// The flight is taken by value, so this routine owns it across all its pauses.
engine::Routine ClawRewardContainerBase::FlyToBar(engine::Routine flight, GiftBoxSound sound) {
    constexpr float FREE_TRAILS = 0.7f;  // as a share of all
    constexpr float PUNCH_TIME = 1;
    const auto freeTrails = [this] {
        // Both counts are converted first, as a division of integers would give 0 until all trails
        // are free.
        return static_cast<float>(services.fxManager->AvailableTrailsCount()) /
               static_cast<float>(services.fxManager->MaxTrailsCount());
    };
    // With 20 trails at most, it waits until 14 are free.
    while (freeTrails() < FREE_TRAILS) {
        co_yield engine::NextFrame;
    }
    PlaySound(sound);
    for (const Wait wait : flight) {
        // The flight may yield far more often than a punch lasts. A new jump starts only when the
        // last tween is over, so they do not pile up.
        if (!GetTransform().IsTweening()) {
            Jump(PUNCH_TIME, 7);
        }
        co_yield wait;
    }
}

void ClawRewardContainerBase::Jump(float duration, int vibrato) {
    constexpr Vec3 PUNCH{-0.1f, 0.1f, 0};
    constexpr float ELASTICITY = 0.55f;
    FXManager().PlayEffect(EffectType::StarsConfetti, particlesPivot->Position());
    PlayPunchScaleAnimation(PUNCH, duration, {vibrato, ELASTICITY});
}

void ClawRewardContainerBase::Hide() {
    PlayHideAnimation();
    FXManager().PlayEffect(EffectType::StarExplosion01, particlesPivot->Position());
    PlaySound(GiftBoxSound::BoxHide);
}

Vec3 ClawRewardContainerBase::CurrencyPosition() const {
    return particlesPivot->Position() + Vec3(0, 0.4f, 0);
}

void ClawRewardContainerBase::PlaySound(GiftBoxSound sound) const {
    Sound::PlaySound(sound, soundsPack);
}

}  // namespace HubArea::ClawRewards
