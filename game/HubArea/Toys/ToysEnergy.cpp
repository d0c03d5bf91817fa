/*
 * Carries the energy of occupied toys to the battery in ticks, and works out the energy bonus and
 * which pets to put into toys. BeginUpdate decides whether trails fly in this frame; EndUpdate
 * acts on that, sums up the toys, and adds the frame's time to both delays at its end. A tap only
 * brings the next tick forward, so the battery is still told in EndUpdate.
 */
#include "game/HubArea/Toys/ToysEnergy.h"

#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Chars/PetCounts.h"
#include "game/HubArea/Chars/PombitsManager.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"

namespace HubArea::Toys {

namespace {

constexpr float TICK_DELAY = 0.5f;

/// Begins anew when it is.
bool IsDue(float& delay, float threshold) {
    // The delay falls back to 0, not to what is left over: 0.53 seconds against a threshold of 0.5
    // loses 0.03.
    const bool isOver = delay >= threshold;
    delay = isOver ? 0 : delay;
    return isOver;
}

}  // namespace

void ToysEnergy::BeginUpdate() {
    constexpr float MIN_TRAIL_DELAY = 1.15f;
    constexpr float MAX_TRAIL_DELAY = 2.25f;
    // The threshold is drawn anew in every frame, so a wave comes after 1.15 seconds at the
    // earliest and rarely as late as 2.25.
    isTrailWave = hasTrails && IsDue(trailDelay, engine::Random::Between(MIN_TRAIL_DELAY, MAX_TRAIL_DELAY));
}

void ToysEnergy::EndUpdate(const std::vector<engine::Ref<ToyBase>>& toys) {
    // The tick is used up here even if no toy turns out to give energy below.
    const bool isTick = IsDue(tickDelay, TICK_DELAY);
    const bool isBatteryFull = battery.HasReachedMaxEnergy();
    float best = 0;
    float sum = 0;
    for (const auto& toy : toys) {
        if (!toy->IsOccupied()) {
            continue;
        }
        // With a full battery the toys in use lose their meters and add nothing, so best stays 0
        // and the battery isn't told.
        if (isBatteryFull) {
            toy->EnergyHandler().DisableEnergyMeter();
            continue;
        }
        const float energy = toy->EnergyHandler().RemappedAcceleratedEnergy();
        best = std::max(best, energy);
        sum += energy;
        if (isTrailWave) {
            SpawnTrail(*toy);
        }
    }
    if (isTick && best > 0) {
        const auto area = SavedData::SavedDataManager::Instance().PlayerData().CurrentArea();
        const float shareOfOthers = battery.EnergyAccumulationData().areaAccumulationData.At(area).chargeRate;
        // Toys that give 4, 2 and 1 with a share of 0.5 bring 4 + (7 - 4) * 0.5 = 5.5.
        battery.UpdateBatteryStatus(best + (sum - best) * shareOfOthers);
    }
    tickDelay += engine::Time::Delta();
    trailDelay += engine::Time::Delta();
}

void ToysEnergy::OnTap(ToyBase& toy) {
    if (!battery.HasReachedMaxEnergy()) {
        // The next EndUpdate finds the tick due. Several taps before it still make a single tick.
        tickDelay = TICK_DELAY;
        SpawnTrail(toy);
    }
}

void ToysEnergy::ToggleTrails(bool isOn) {
    hasTrails = isOn;
    // Trails that are turned on again wait for a whole delay first.
    trailDelay = 0;
}

void ToysEnergy::SpawnTrail(ToyBase& toy) {
    constexpr float MIN_SCALE = 0.23f;
    constexpr float MAX_SCALE = 0.6f;
    constexpr float SCALE_BY_ENERGY = 12;
    constexpr float START_DELAY = 0.15f;
    const Slot* slot = toy.TryGetOccupiedSlot();
    // There is no trail without a pet to fly from, or when the effects manager has none to give.
    const auto trail = slot ? fxManager->TryGetEnergyTrail() : std::nullopt;
    if (trail) {
        const float energy = toy.EnergyHandler().RemappedAcceleratedEnergyWithoutMultiplier();
        // An energy of 0.03 gives a scale of 0.36; from 0.05 on it stays at 0.6. The condition
        // goes along because the pet may leave, or the meter go off, during the start delay.
        fxManager->SpawnDelayedTrail(
            *trail, std::clamp(energy * SCALE_BY_ENERGY, MIN_SCALE, MAX_SCALE), START_DELAY,
            slot->pombit->GetTransform(),
            {&toy, [&toy] { return toy.IsOccupied() && !toy.EnergyHandler().IsEnergyMeterDisabled(); }});
    }
}

// ---- How much it is

float GetEnergyMultiplier(const EnergyAccumulationDataHolder& data) {
    SavedData::SavedDataManager& saved = SavedData::SavedDataManager::Instance();
    const auto capsules = std::ranges::count(saved.HubData().spots.CapsuleSpots(), CapsuleSpotState::Occupied,
                                             &SavedData::CapsuleSpotData::capsuleSpotState);
    // Three blobs, two adults and one occupied capsule count as 3 + 4 + 1 = 8. Reserved capsules
    // don't count here.
    const int count = CountAll(saved.CharsData().Blobs()) + 2 * CountAll(saved.CharsData().Adults()) +
                      static_cast<int>(capsules);

    const HubAreaType area = saved.PlayerData().CurrentArea();
    const EnergyAccumulationByArea& rates = data.areaAccumulationData.At(area);
    const bool isComplete = saved.PlayerData().IsAreaComplete(area);
    return GetEnergyMultiplier(
        count, data.bonusEnergyGainBlobsCountLimit,
        isComplete ? rates.endGameEnergyMultiplier : rates.singleAdultBonusEnergyMultiplier, isComplete);
}

float GetEnergyMultiplier(int petsCount, int countLimit, float bonus, bool isAreaComplete) {
    constexpr int PETS_WITH_FULL_BONUS = 2;
    constexpr float REDUCTION = 0.9f;
    // Past the limit the bonus is gone, or whole in a complete area. Together with the next check
    // this leaves counts from 3 up to the limit, so the divisor below can't be zero or negative.
    if (petsCount > countLimit) {
        return isAreaComplete ? bonus : 1;
    }
    if (petsCount <= PETS_WITH_FULL_BONUS) {
        return bonus;
    }
    // With a limit of 10 and a bonus of 2, six pets lose 0.9 * 4 / 8 = 0.45 of the extra and get
    // 1.55. At the limit a tenth of the extra is left, which makes 1.1.
    const float reduction = REDUCTION * static_cast<float>(petsCount - PETS_WITH_FULL_BONUS) /
                            static_cast<float>(countLimit - PETS_WITH_FULL_BONUS);
    return 1 + (1 - reduction) * (bonus - 1);
}

std::vector<CharControllerBase*> ChooseCharsForToys(const PombitsManager& pombits,
                                                    const EnergyAccumulationDataHolder& data) {
    const SavedData::HubDataManagerBase& hub = SavedData::SavedDataManager::Instance().HubData();
    const auto holdsCapsule = [](const SavedData::CapsuleSpotData& spot) {
        return spot.capsuleSpotState == CapsuleSpotState::Reserved ||
               spot.capsuleSpotState == CapsuleSpotState::Occupied;
    };
    const float lacking =
        data.maxEnergyAccumulationInHub - static_cast<float>(hub.energy.AccumulatedEnergy());
    const auto count = static_cast<long>(std::nearbyint(lacking));
    // A battery that is full, or lacks so little that it rounds to 0, needs no pets.
    if (count <= 0 || std::ranges::any_of(hub.spots.CapsuleSpots(), holdsCapsule) ||
        pombits.IsAllAdultsUnlocked() || pombits.HasAnyMergableChars()) {
        return {};
    }
    std::vector<CharControllerBase*> pets = pombits.Pombits();
    const auto rate = [&](const CharControllerBase* pet) {
        return data.chargeRatesByPombits.Get(pet->pombitType);
    };
    // The sort is stable, so pets with equal rates keep their order.
    std::ranges::stable_sort(pets, std::greater(), rate);
    std::erase_if(pets, [](const CharControllerBase* pet) { return !pet->IsCharacterFree(); });
    // The list is cut after busy pets are gone, so that they don't take the place of free ones.
    // The minimum keeps resize from adding null pointers.
    pets.resize(std::min(pets.size(), static_cast<size_t>(count)));
    return pets;
}

}  // namespace HubArea::Toys
