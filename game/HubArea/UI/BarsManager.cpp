/*
 * Shows coins and materials flying between the world and their bars while the bar counts along.
 * Both directions share one routine, in which the sign of the amount tells gain from loss, and the
 * trails come from the effect manager's limited supply. The saved amount is only read here, so the
 * order matters: the flight begins with the old amount, and the caller saves the new one. Init
 * must have set the effect manager before anything can fly.
 */
#include "game/HubArea/UI/BarsManager.h"

#include "engine/base/Random.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Sound/Sounds.h"

namespace HubArea {

namespace {

// Whatever is not coins counts as materials.
int SavedAmount(Shared::BarTypes type) {
    const auto& player = SavedData::SavedDataManager::Instance().PlayerData();
    return type == Shared::BarTypes::Coins ? player.Coins() : player.Materials();
}

}  // namespace

void BarsManager::Init(Effects::HubAreaEffectManager& effects,
                       engine::AssetRef<Sound::UISoundsPackData> newSoundsPack) {
    BarsManagerBase::Init(std::move(newSoundsPack));
    fxManager = effects;
}

std::vector<PairedBarsPositions> BarsManager::CustomPairedBarsPositions() const {
    const float y = ShownPositionY();
    // The widest limit stands first, because the last fitting entry wins: an aspect of 1.3 fits
    // both and takes the second, while 2.0 fits only the first.
    return {{3.0f, {-175, y}, {175, y}}, {1.4f, {-145, y}, {170, y}}};
}

// ---- What flies

engine::Routine BarsManager::GetMaterialsSpawnSubroutine(int amount, float flightTime, engine::Vec3 start) {
    // A negative amount becomes 0 and ends at once; passed on as it is, it would fly out of the
    // bar as a price.
    return FlyCollectables(BarTypes::Materials, std::max(amount, 0), flightTime, start);
}

engine::Routine BarsManager::GetCoinsSpawnSubroutine(int amount, float flightTime, engine::Vec3 start) {
    return FlyCollectables(BarTypes::Coins, std::max(amount, 0), flightTime, start);
}

engine::Routine BarsManager::FlyCollectables(BarTypes type, int amount, float flightTime,
                                             engine::Vec3 place) {
    if (amount == 0) {
        co_return;
    }
    // Read once before the flight, so that a save made meanwhile doesn't shift the numbers the bar
    // counts through.
    const int amountBefore = SavedAmount(type);
    Shared::CurrencyBar& bar = GetCurrencyBar(type);
    TryShowBar(bar, amount > 0);
    // With at least one free trail, the count below can't be 0, and it is later a divisor.
    while (fxManager->AvailableTrailsCount() == 0) {
        co_yield engine::NextFrame;
    }
    // One trail for each unit, as far as free ones go. The loop below takes them without a wait in
    // between, so that no other routine can use them up first.
    const int count = std::min(std::abs(amount), fxManager->AvailableTrailsCount());
    const auto land = [&bar, amountBefore, amount, count, landed = std::make_shared<int>(0)] {
        ++*landed;  // they come in any order
        // The last landing sets the full amount, because the division drops a remainder: 10 on 4
        // trails adds 2, 4, 6 and then 10. A price of 10 goes down by the same steps.
        bar.SetAmountWithAnimation(amountBefore + (*landed == count ? amount : amount / count * *landed));
    };
    std::vector<Effects::TrailHandle> trails;
    for (int i = 0; i < count; ++i) {
        trails.push_back(SpawnTrail(*fxManager->TryGetAvailableTrail(), type, amount > 0, flightTime, place));
        // Each subscription holds its own copy of the function, so the number of landings lives in
        // a shared pointer.
        trails.back()->Completed.Subscribe(&bar, [land](auto&&...) { land(); });
    }
    while (!std::ranges::all_of(trails, [](const auto& trail) { return trail->IsCompleted(); })) {
        co_yield engine::NextFrame;
    }
    UpdatePermanentBarVisibility();
}

Effects::TrailHandle BarsManager::SpawnTrail(int trail, BarTypes type, bool isGain, float flightTime,
                                             engine::Vec3 place) {
    constexpr float SCALE = 0.75f;
    constexpr float LENGTH = 0.065f;
    constexpr float SPREAD = 0.5f;
    engine::RectTransform& bar = GetCurrencyBar(type).GetRect();
    Effects::TrailHandle flight;
    // Gains start up to half a unit left or right of the place and aim at the bar. A price starts
    // at the bar and flies to the exact place.
    if (isGain) {
        place.x += engine::Random::Between(-SPREAD, SPREAD);
        flight = fxManager->SpawnCustomTrail(trail, place, flightTime);
        flight->SetTarget(bar);
    } else {
        flight = fxManager->SpawnCustomTrail(trail, bar, place, flightTime);
    }
    const bool isCoin = type == BarTypes::Coins;
    const auto sound = isCoin ? Sound::UISounds::GainCoin : Sound::UISounds::GainMaterial;
    flight->SetCustomSprite(isCoin ? coinSprite : materialSprite)
        .ToggleGlow(false)
        .SetScale(SCALE)
        .SetTrailLength(LENGTH)
        .SetCustomCompleteSound(Sound::PickClip(sound, SoundsPack()),
                                SoundsPack() ? SoundsPack()->Group() : Sound::MixerGroup::Master);
    return flight;
}

// ---- Spending

void BarsManager::PlayMaterialsSpendSequence(int price, engine::Vec3 target) {
    StartRoutine(SpendMaterials(price, target));
}

engine::Routine BarsManager::SpendMaterials(int price, engine::Vec3 target) {
    constexpr float FLIGHT_TIME = 0.4f;
    constexpr float TIME_TO_READ = 1;
    // A price of 0 or less flies nothing, but the waits below still happen.
    engine::Routine flight = FlyCollectables(BarTypes::Materials, -std::max(price, 0), FLIGHT_TIME, target);
    // Hands on each wait of the inner routine, which thus runs to its end inside this one.
    for (const engine::Wait wait : flight) {
        co_yield wait;
    }
    // Waits for all trails, including those of other flights.
    while (!fxManager->IsAllTrailsAvailable()) {
        co_yield engine::NextFrame;
    }
    co_yield engine::Seconds(TIME_TO_READ);
    // Replaces the counted number with what is really saved by now.
    GetCurrencyBar(BarTypes::Materials).SetAmount(SavedAmount(BarTypes::Materials));
    UpdatePermanentBarVisibility();
}

}  // namespace HubArea
