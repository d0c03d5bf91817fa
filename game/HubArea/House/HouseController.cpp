/*
 * Keeps the spots in the scene and their saved counterparts in step while capsules arrive, hatch
 * and open. InitializeCapsuleSpots restores the saved spots after Init. A capsule from outside
 * then passes through TryReserveCapsuleSpot, which saves it and marks the spot Reserved,
 * TryAddLockedCapsule when it arrives, and StartCharCapsuleTimers; one from the inventory does all
 * this at once in TrySpawnCapsulesFromInventory. TryOpenCapsule empties the save,
 * ClearOpenedCapsule the spot. Whenever a spot turns Empty, HandleSpotState lets the house grow if
 * needed and draws the next capsule from the inventory.
 */
#include "game/HubArea/House/HouseController.h"

#include "engine/app/Application.h"
#include "engine/base/Time.h"
#include "engine/tweens/Swings.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/RewardsSavedDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SavedData/Transfers.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/EntryOf.h"
#include "game/Utils/MathHelper.h"
#include "game/Utils/TempDataManager.h"

namespace HubArea::House {

using enum Enums::CapsuleSpotState;
using SavedData::SavedDataManager;

namespace {

SavedData::AreaSpots& SavedSpots() {
    return SavedDataManager::Instance().HubData().spots;
}

void LeapFrom(engine::Vec3 start, TouchableObjectBase& capsule) {
    constexpr float TIME = 0.7f;
    constexpr float HEIGHT = 1.6f;
    static constexpr engine::Vec3 SQUASH{0.2f, -0.25f, 0};
    constexpr float SQUASH_TIME = 0.5f;
    engine::Transform& transform = capsule.GetTransform();
    // The end of the leap is wherever the capsule lies at this moment, so it has to be on its spot
    // before this is called.
    const auto leap = [&transform, start, end = transform.Position()](float share) {
        transform.SetPosition(Utils::Parabola(start, end, HEIGHT, share));
    };
    // Puts the capsule at the start right away, or it could be seen at its goal until the tween
    // takes its first step. The end has been read above by then.
    leap(0);
    engine::Tween::Value(&transform, 0, 1, TIME, {&capsule, leap})
        .SetEase(engine::Ease::Linear)
        .OnComplete(&capsule,
                    [&transform] { engine::PunchScale(transform, SQUASH, SQUASH_TIME, {.vibrato = 5}); });
}

}  // namespace

void HouseController::Init(engine::AssetRef<Shared::CharactersData> areaCharacters,
                           Effects::EffectsManager& effects,
                           engine::AssetRef<Sound::HubSoundsPackData> hubSounds,
                           engine::AssetRef<HatchTimesData> hatchTimes,
                           SkipPriceSigns::PriceFinder findSkipPrice) {
    charactersData = std::move(areaCharacters);
    hatchTimesData = std::move(hatchTimes);
    // The member is asked, because the parameter has just been moved from. The data has to be
    // there already, as it is used without a check.
    if (hatchTimesData->canShowSkipTimerAd) {
        skipPriceSigns.Init(std::move(findSkipPrice));
    }
    InitBuilding(effects, std::move(hubSounds));
    engine::Application::Paused().Subscribe(this, &HouseController::OnPaused);
}

void HouseController::UpdateManually() {
    for (const auto& each : capsuleSpots) {
        each->UpdateManually();
    }
    // This runs in every update, even if Init gave the signs no price finder because
    // canShowSkipTimerAd was off.
    skipPriceSigns.Update(capsuleSpots);
}

// With a clock that was set back meanwhile, some would begin in the future, and others are ready no longer.
void HouseController::OnPaused(bool isPaused) {
    const engine::DateTime now = engine::Time::UtcNow();
    if (isPaused) {
        pausedSince = now;
    } else if (SavedSpots().SettleTimes() || now < pausedSince) {
        // SettleTimes stands first in the condition, so that it runs on every return, whatever the
        // clock says. The comparison catches what it may leave: paused at 12:00 and resumed at
        // 11:40, all spots restart their capsules.
        for (const auto& each : capsuleSpots) {
            each->RestartCapsule(*charactersData);
        }
    }
}

// ---- Spots as they were saved

void HouseController::InitializeCapsuleSpots() {
    // The saved data is put in order before any spot is built from it.
    SavedSpots().SettleReservedSpots();
    SavedDataManager::Instance().HubData().inventory.ForgetStrangers();
    SavedDataManager::Instance().RewardsData().clawRewardsBox.ForgetStrangers();
    SavedDataManager::Instance().RewardsData().shopBag.ForgetStrangers();
    for (size_t i = 0; i < capsuleSpots.size(); ++i) {
        RestoreSpot(*capsuleSpots[i], static_cast<int>(i));
        // Subscribed only after the spot is restored, so that its restored state is not taken for
        // news. Otherwise an empty spot could draw a capsule from the inventory and let the house
        // grow while later spots still have no state.
        capsuleSpots[i]->SpotStateChanged.Subscribe(this, &HouseController::HandleSpotState);
    }
    // All spots have to be restored by now, since their states decide the stage. The claw stays
    // away, as nothing here is new to the player.
    UpdateHouseStage(OpenSpotsCount(), false);
    TrySpawnCapsulesFromInventory();
    // Needed in its own right: TrySpawnCapsulesFromInventory updates the doorstep only if it has
    // placed something.
    UpdateDoorstep();
}

void HouseController::RestoreSpot(CapsuleSpot& spot, int spotId) {
    const SpotData* data = spotsData->TryGetSpotData(spotId);
    // A save with fewer spots than the scene grows here by one entry at a time, so the ids have to
    // come in ascending order from 0. With 3 saved and 5 in the scene, ids 3 and 4 are added. A
    // spot without data starts Locked, at a price of 0.
    if (SavedSpots().CapsuleSpots().size() <= static_cast<size_t>(spotId)) {
        SavedSpots().AddCapsuleSpot(!data || data->isLocked ? Locked : Empty);
    }
    const CapsuleSpotState saved = SavedSpots().CapsuleSpots()[static_cast<size_t>(spotId)].capsuleSpotState;
    // What lay there arrives once more.
    spot.Init(spotId, saved == Occupied ? Reserved : saved, data ? data->price : 0);
    // The timer is not started from here; the saved capsule takes the same way in as one that the
    // claw brings.
    if (saved == Occupied) {
        TrySetCapsule(spot, false);
    }
}

void HouseController::HandleSpotState(CapsuleSpot&, CapsuleSpotState state) {
    // Empty comes both from a spot just bought and from one just cleared. In the second case the
    // number of open spots is unchanged and UpdateHouseStage returns at once. Other states are
    // passed over, so the Reserved that is set while spawning doesn't start this again.
    if (state == Empty) {
        UpdateHouseStage(OpenSpotsCount(), true);
        TrySpawnCapsulesFromInventory();
    }
}

int HouseController::OpenSpotsCount() const {
    // Empty, Reserved and Occupied all count as open: of 5 spots with 2 Locked, 3 are open and the
    // house is at stage 3.
    return static_cast<int>(
        std::ranges::count_if(capsuleSpots, [](const auto& each) { return each->State() != Locked; }));
}

// ---- Capsules arrive

bool HouseController::TrySetCapsule(CapsuleSpot& spot, bool startTimer) {
    if (!spot.TryAddCapsule(*charactersData, startTimer)) {
        return false;
    }
    // If the spot holds something other than a pet's capsule, there is no noise to listen to and
    // no event, but the call has still succeeded.
    if (CapsuleController* pet = spot.CharCapsule()) {
        pet->Handler().MadeNoise.Unsubscribe(this);  // it may have held others before
        pet->Handler().MadeNoise.Subscribe(
            this, [this, pet](Sound::CapsuleSounds noise) { HearNoise(*pet, noise); });
        CharCapsuleSpawned.Raise();
    }
    return true;
}

void HouseController::HearNoise(const CapsuleController& from, Sound::CapsuleSounds noise) {
    constexpr float VOLUME = 0.5f;  // it is heard often
    Sound::PlaySound(noise, capsuleSoundsPack, from.GetCenterPosition(), VOLUME);
    for (const auto& each : capsuleSpots) {
        ICapsuleController* neighbour = each->Capsule();
        // Left out are spots without a capsule, the one that made the noise, and capsules just
        // being opened, whose movement a bounce would disturb. Capsules that are not a pet's have
        // no CharCapsule to match the sender, so they bounce too.
        if (neighbour && each->CharCapsule() != &from && !neighbour->Handler().IsCapsuleBeingOpened()) {
            neighbour->Handler().Bounce();
        }
    }
}

CapsuleSpot* HouseController::FindFreeSpot() const {
    // The first in the order of the list wins, so spots fill up from the lowest id.
    const auto found =
        std::ranges::find_if(capsuleSpots, [](const auto& each) { return each->IsSpotFree(); });
    return found == capsuleSpots.end() ? nullptr : found->Get();
}

std::optional<HouseController::ReservedSpot> HouseController::Reserve(CapsuleSpot& spot) {
    spot.SetSpotState(Reserved);
    return ReservedSpot{spot.SpotId(), spot.GetCapsulePosition()};
}

std::optional<HouseController::ReservedSpot> HouseController::TryReserveCapsuleSpot(
    SavedData::WaitingItems& from, PombitType capsule, RewardContainerType container) {
    CapsuleSpot* spot = FindFreeSpot();
    // The order matters: GetCapsuleTimer counts a purchase whenever it is asked about the shop
    // bag. A full house or a capsule that isn't there has to be ruled out first, or a failed try
    // would make the next one hatch longer.
    if (!spot || !from.Holds(capsule) ||
        !SavedData::MoveToSpot(from, capsule, spot->SpotId(), GetCapsuleTimer(capsule, container))) {
        return std::nullopt;
    }
    return Reserve(*spot);
}

std::optional<HouseController::ReservedSpot> HouseController::TryReserveCapsuleSpot(
    SavedData::WaitingItems& from, const SavedData::ClothingCapsuleReward& capsule) {
    CapsuleSpot* spot = FindFreeSpot();
    if (!spot || !SavedData::MoveToSpot(from, capsule, spot->SpotId())) {
        return std::nullopt;
    }
    // The spot is marked only after the save has taken the capsule, so a failed move leaves it
    // free.
    return Reserve(*spot);
}

bool HouseController::TryAddLockedCapsule(int spotId) {
    // A negative id turns into a huge index here, so the single comparison with the size rejects
    // it as well.
    const auto index = static_cast<size_t>(spotId);
    return index < capsuleSpots.size() && capsuleSpots[index]->State() == Reserved &&
           TrySetCapsule(*capsuleSpots[index], false);
}

int HouseController::GetCapsuleTimer(PombitType capsule, RewardContainerType container) const {
    Utils::TempDataManager& temporary = Utils::TempDataManager::Instance();
    if (temporary.areCapsuleTimersTurnedOff) {
        return 0;
    }
    const Shared::CharacterData& kind = charactersData->Character(capsule);
    // Only the shop bag makes hatching longer with each purchase; from elsewhere the time is fixed
    // and nothing is counted.
    if (container != RewardContainerType::ShopBag) {
        return kind.timerDurationFromMinigame;
    }
    // The count starts at 0, so the first purchase costs no extra time. With 60 seconds from the
    // shop and an increase of 30, three calls for the same kind give 60, 90 and 120. The method is
    // const, but the count lives in the shared TempDataManager and changes.
    const int* bought = temporary.boughtCharacters.Find(capsule);
    const int steps = temporary.boughtCharacters.Set(capsule, bought ? *bought + 1 : 0);
    return kind.timerDurationFromShop + steps * hatchTimesData->timeIncreaseWithEachPurchase;
}

bool HouseController::TrySpawnCapsulesFromInventory() {
    bool hasSpawned = false;
    // Each round first moves the save and only then touches the scene. The loop ends when no spot
    // is free or the move fails, for instance because nothing waits.
    for (CapsuleSpot* spot = FindFreeSpot(); spot && SavedData::MoveFromInventoryToSpot(spot->SpotId());
         spot = FindFreeSpot()) {
        // Takes the spot out of the free ones, so that the next FindFreeSpot goes past it.
        spot->SetSpotState(Reserved);
        // These capsules start their timers at once, unlike those that arrive through
        // TryAddLockedCapsule.
        TrySetCapsule(*spot, true);
        // The capsule has to be in place already, since the leap takes its goal from there. The
        // cast throws if the capsule is not a TouchableObjectBase.
        LeapFrom(ItemReceivePosition(), dynamic_cast<TouchableObjectBase&>(*spot->Capsule()));
        hasSpawned = true;
    }
    if (hasSpawned) {
        UpdateDoorstep();
    }
    return hasSpawned;
}

void HouseController::StartCharCapsuleTimers() {
    for (const auto& each : capsuleSpots) {
        // A Reserved spot still waits for its capsule, so it has no timer to start.
        if (each->State() == Occupied) {
            each->TryStartTimer();
        }
    }
}

std::vector<CapsuleController*> HouseController::TryGetSpawnedCharCapsules() const {
    std::vector<CapsuleController*> found;
    for (const auto& each : capsuleSpots) {
        if (CapsuleController* pet = each->CharCapsule(); pet && !pet->GetTimer().IsActive()) {
            found.push_back(pet);
        }
    }
    return found;
}

// ---- Capsules open

bool HouseController::TryOpenCapsule(ICapsuleController& capsule) {
    CapsuleHandler& handler = capsule.Handler();
    if (!capsule.IsReady() || handler.IsCapsuleBeingOpened()) {
        return false;
    }
    // The id is copied, because the callback runs when the capsule is being cleared away and
    // should not have to ask it.
    const int spotId = capsule.SpotId();
    // As long as there is another stage, a tap only moves on to it. The stage is saved each time,
    // so that taps already made are not lost.
    if (handler.TryIncreaseStage()) {
        Sound::PlaySound(Sound::CapsuleSounds::Tap, capsuleSoundsPack);
        Sound::PlaySound(Sound::CapsuleSounds::PopsOut, capsuleSoundsPack);
        SavedSpots().SetSpawnedCapsuleStage(spotId, handler.Stage());
        return false;
    }
    // The save is emptied before the opening begins, so a game closed halfway doesn't bring the
    // capsule back. In the scene the spot stays taken until the callback calls ClearOpenedCapsule,
    // so nothing new can land on it meanwhile.
    SavedSpots().ClearCapsuleSpot(spotId);
    handler.OpenCapsule(capsuleSoundsPack, {this, [this, spotId] { ClearOpenedCapsule(spotId); }});
    return true;
}

void HouseController::StirCapsule(ICapsuleController& capsule) {
    capsule.Handler().Stir();
    Sound::PlaySound(Sound::CapsuleSounds::Tap, capsuleSoundsPack);
}

void HouseController::ClearOpenedCapsule(int spotId) {
    CapsuleSpot& spot = *capsuleSpots.at(static_cast<size_t>(spotId));
    spot.ClearCapsule();
    // Clearing can set off HandleSpotState, which may fill the spot from the inventory straight
    // away. If it is no longer free here, a new capsule has moved in, and that is what is heard.
    if (!spot.IsSpotFree()) {
        Sound::PlaySound(Sound::HubSound::CapsuleAppear, SoundPack());
    }
}

// ---- Spots for sale

bool HouseController::TryUnlockCapsuleSpot(CapsuleSpot& spot) {
    constexpr engine::Vec3 TOWARDS_VIEWER{0, 0, -0.5f};
    if (!spot.TryBuyAndUnlockSpot({this, [&] { CapsuleSlotUnlocked.Raise(spot); }})) {
        return false;
    }
    FXManager().PlayEffect(Effects::EffectType::Confetti, spot.GetTransform().Position() + TOWARDS_VIEWER);
    Sound::PlaySound(Sound::HubSound::Tap, SoundPack(), spot.GetCenterPosition(), 1);
    return true;
}

CapsuleSpot* HouseController::TryGetAnyLockedPurchasableSpot() const {
    const int materials = SavedDataManager::Instance().PlayerData().Materials();
    // This looks for the first affordable one in the list, not the cheapest: with 50 materials and
    // locked spots at 80, 40 and 20, it gives the one at 40. A price equal to the materials is
    // enough.
    const auto found = std::ranges::find_if(capsuleSpots, [&](const auto& each) {
        return each->State() == Locked && each->Price() <= materials;
    });
    return found == capsuleSpots.end() ? nullptr : found->Get();
}

int HouseController::GetLockedSpotsTotalCost() const {
    int total = 0;
    for (const auto& each : capsuleSpots) {
        // Open spots add nothing: locked ones at 100 and 250 beside an open one make 350.
        total += each->State() == Locked ? each->Price() : 0;
    }
    return total;
}

void HouseController::UpdateCapsuleSlotsPriceTags() {
    for (const auto& each : capsuleSpots) {
        if (each->State() == Locked) {
            each->UpdatePriceVisual();
        }
    }
}

// ---- Questions

std::vector<engine::Ref<CapsuleSpot>> HouseController::GetInitialCapsuleSpots() const {
    // The list needs at least two entries, and these have to stand at its front.
    return {Utils::EntryOf(capsuleSpots, 0, "capsuleSpots"), Utils::EntryOf(capsuleSpots, 1, "capsuleSpots")};
}

bool HouseController::IsAnyCapsuleSpotLocked() const {
    return std::ranges::any_of(capsuleSpots, [](const auto& each) { return each->State() == Locked; });
}

}  // namespace HubArea::House
