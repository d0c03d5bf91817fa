#include "game/HubArea/Toys/ToysManager.h"

#include <numeric>

#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Chars/PombitsManager.h"
#include "game/HubArea/Toys/ToysEnergy.h"
#include "game/HubArea/Toys/WardrobeController.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SavedData/Transfers.h"
#include "game/Tracking/TrackingManager.h"
#include "game/Utils/GlobalConstants.h"

namespace HubArea::Toys {

using SavedData::SavedDataManager;

namespace {

constexpr float EFFECTS_DELAY = 0.15f;
constexpr float ENERGY_UPDATE_DELAY = 0.5f;

}  // namespace

// ---- Building

void ToysManager::Init(GridSystem& grid,
                       const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData,
                       Effects::HubAreaEffectManager& effects, WorldFade& fade, PombitsManager& pombits,
                       engine::AssetRef<Sound::HubSoundsPackData> hubSounds) {
    OccupiableObjectsManager::Init(grid, energyAccumulationData, std::move(hubSounds));
    energyData = energyAccumulationData;
    fxManager = effects;
    worldFade = fade;
    pombitsManager = pombits;
}

void ToysManager::OnEnableManual(InputManager& inputManager) {
    OccupiableObjectsManager::OnEnableManual(inputManager);
    subscriptions.Add(inputManager.GiftBoxHandler().TouchStarted, this,
                      &ToysManager::HandleGiftBoxTouchEvent);
    subscriptions.Add(inputManager.OccupiableObjectHandler().TouchStarted, this,
                      &ToysManager::HandleToyTouchEvent);
    subscriptions.Add(inputManager.CharDrag().DragStarted, this, &ToysManager::ShowDropHints);
    subscriptions.Add(inputManager.CharDrag().DragStarted, this, &ToysManager::OnCharDragStarted);
    subscriptions.Add(inputManager.CharDrag().DragEnded, this, &ToysManager::HideDropHints);
    subscriptions.Add(inputManager.CharDrag().CharDraggedOnToy, this, &ToysManager::BeginToyInteraction);
    subscriptions.Add(inputManager.CharDrag().CharDraggedOnGiftBox, this,
                      &ToysManager::BeginGiftBoxInteraction);
    subscriptions.Add(worldFade->Hidden, this, &ToysManager::OnFadeHidden);
}

void ToysManager::OnDisableManual() {
    OccupiableObjectsManager::OnDisableManual();
    SetMusicLevel(1);
}

void ToysManager::InitializeToys(const ToyDataVariantHolder& prices) {
    const std::vector<ToyType>& unlocked = SavedDataManager::Instance().HubData().toys.UnlockedToys();
    for (const auto& [type, data] : OccupiableObjectsData()) {
        if (std::ranges::find(unlocked, type) != unlocked.end()) {
            SpawnToy(*data);
        } else if (const int* price = prices.FindPrice(type)) {
            SpawnGiftBox(*data, *price);
        } else {
            engine::LogError("The toy {} is left out: it has no price", engine::NameOf(type));
        }
    }
    UpdateRestrictedAreas();
    TrySetToysEnergyMultiplier();
}

void ToysManager::SpawnToy(const ToyData& data) {
    engine::Object& object = data.toyTemplate->CopyTo(data.position, &Owner());
    object.SetName(data.GetTypeName());
    object.GetTransform().SetRotation(Utils::HUB_CAMERA_ROTATION);
    ToyBase& toy = *object.Get<ToyBase>();
    InitializeSpawnedToy(toy);
    AddOccupiableObject(toy);
}

void ToysManager::InitializeSpawnedToy(ToyBase& toy) {
    toy.InitToy(energyData);
    if (auto* wardrobe = dynamic_cast<WardrobeController*>(&toy)) {
        wardrobe->InteractionStarted.Subscribe(
            this, [this](const Utils::CharacterMetadata& pet, engine::Vec3 centre) {
                WardrobeInteractionStarted.Raise(pet, centre);
            });
    }
}

void ToysManager::SpawnGiftBox(const ToyData& data, int price) {
    auto& box = giftBoxPrefab->CopyTo<GiftBox>(data.position, &Owner());
    box.Owner().SetName(data.GetTypeName());
    box.GetTransform().SetRotation(Utils::HUB_CAMERA_ROTATION);
    box.Init(data.type, price, {data.pattern, data.bow, data.color});
    giftBoxes.push_back(&box);
}

// ---- Every frame

void ToysManager::UpdateManually() {
    constexpr float FADE_DURATION = 0.75f;
    constexpr float MIN_TRAIL_DELAY = 1.15f;
    constexpr float MAX_TRAIL_DELAY = 2.25f;
    const auto isDue = [](float& delay, float threshold) {
        const bool isOver = delay >= threshold;
        delay = isOver ? 0 : delay;
        return isOver;
    };
    const bool isTick = isDue(energyUpdateDelay, ENERGY_UPDATE_DELAY);
    const bool isTrailWave =
        hasEnergyTrails &&
        isDue(energyTrailSpawnDelay, engine::Random::Between(MIN_TRAIL_DELAY, MAX_TRAIL_DELAY));
    const bool isBatteryFull = HasReachedMaxEnergy();

    float best = 0;
    float sum = 0;
    float wantedMusicLevel = 1;
    for (const auto& toy : OccupiableObjects()) {
        toy->UpdateManually();
        wantedMusicLevel = std::min(wantedMusicLevel, toy->SoundHandler().MusicLevel());
        if (!toy->IsOccupied()) {
            continue;
        }
        if (isBatteryFull) {
            toy->EnergyHandler().DisableEnergyMeter();
            continue;
        }
        const float energy = toy->EnergyHandler().RemappedAcceleratedEnergy();
        best = std::max(best, energy);
        sum += energy;
        if (isTrailWave) {
            SpawnEnergyTrail(*toy);
        }
    }
    if (isTick && best > 0) {
        const auto area = SavedDataManager::Instance().PlayerData().CurrentArea();
        const float shareOfOthers = energyData->areaAccumulationData.At(area).chargeRate;
        GetEnergyUpdateHandler().UpdateBatteryStatus(best + (sum - best) * shareOfOthers);
    }
    SetMusicLevel(wantedMusicLevel);
    if (fadeTimer >= FADE_DURATION) {
        HideFade();
    }
    energyUpdateDelay += engine::Time::Delta();
    energyTrailSpawnDelay += engine::Time::Delta();
    fadeTimer += engine::Time::Delta();
}

void ToysManager::LateUpdateManually() {
    for (const auto& toy : OccupiableObjects()) {
        toy->LateUpdateManually();
    }
}

void ToysManager::ToggleEnergyTrails(bool isOn) {
    hasEnergyTrails = isOn;
    energyTrailSpawnDelay = 0;
}

void ToysManager::SetMusicLevel(float level) {
    const bool isChanged = level < 1 || musicLevel < 1;
    musicLevel = level;
    if (isChanged && Sound::SoundManager::HasInstance()) {
        Sound::SoundManager::Instance().SetMusicMixerVolume(level);
    }
}

void ToysManager::TrySetToysEnergyMultiplier() {
    const float multiplier = GetEnergyMultiplier(*energyData);
    for (const auto& toy : OccupiableObjects()) {
        toy->EnergyHandler().energyMultiplier = multiplier;
    }
}

void ToysManager::ToggleToyColliders(bool areOn) {
    for (const auto& toy : OccupiableObjects()) {
        toy->ToggleInteractableCollider(areOn);
    }
}

// ---- Taps

void ToysManager::HandleToyTouchEvent(OccupiableObject& object, engine::Vec3 touchPosition) {
    auto* toy = dynamic_cast<ToyBase*>(&object);
    if (!toy) {
        return;
    }
    if (toy->IsOccupied()) {
        HandleTapOnOccupiedToy(*toy);
    } else {
        Sound::PlaySound(Sound::HubSound::Tap, SoundsPack(), toy->GetCenterPosition(), 1);
    }
    fxManager->PlayDelayedEffect(Effects::EffectType::Touch, EFFECTS_DELAY, touchPosition,
                                 {toy, [toy] { return toy->IsOccupied(); }});
}

void ToysManager::HandleTapOnOccupiedToy(ToyBase& toy) {
    constexpr float FADE_ALPHA = 0.45f;
    if (!toy.IsInterrupted()) {
        ToyEnergyHandler& energy = toy.EnergyHandler();
        energy.AccelerateEnergyAccumulation();
        PlayInteractionEffect(toy);
        if (!energy.HasReachedMaxEnergy()) {
            ShowFade(toy, energy.AccumulatedEnergyRatio() * FADE_ALPHA);
        }
        pombitsManager->ClearPombitsFromOccupiableObject(toy.GetTransform().Position());
    }
    if (!HasReachedMaxEnergy()) {
        energyUpdateDelay = ENERGY_UPDATE_DELAY;
        SpawnEnergyTrail(toy);
    }
    toy.ResetCharsTimer();
    ToyInteracted.Raise();
}

void ToysManager::PlayInteractionEffect(ToyBase& toy) {
    constexpr float PARTICLES_BY_CHARGE = 15;
    constexpr float PARTICLES_WITHOUT_NEED = 2;  // nothing is left to charge
    const ToyEffectsData& data = toy.EffectsOverride() ? *toy.EffectsOverride() : *toyEffectsData;
    const ToyEnergyHandler& energy = toy.EnergyHandler();
    const float count = energy.HasReachedMaxEnergy() ? PARTICLES_WITHOUT_NEED
                                                     : energy.AccumulatedEnergyRatio() * PARTICLES_BY_CHARGE;
    for (const auto& each : data.effects) {
        const engine::Vec3 place = toy.GetTransform().Position() + data.offset + each->Offset();
        engine::ParticleSystem* effect = fxManager->PlayEffect(each->Type(), place);
        if (effect && !effect->bursts.empty()) {
            effect->bursts.front().count = engine::Vec2(count);
        }
    }
    if (HasReachedMaxEnergy()) {  // no trail flies, which would be heard
        Sound::PlaySound(Sound::HubSound::ToyInteractionParticle, SoundsPack(), toy.GetCenterPosition(), 1);
    }
}

void ToysManager::SpawnEnergyTrail(ToyBase& toy) {
    constexpr float MIN_SCALE = 0.23f;
    constexpr float MAX_SCALE = 0.6f;
    constexpr float SCALE_BY_ENERGY = 12;
    const Slot* slot = toy.TryGetOccupiedSlot();
    const auto trail = slot ? fxManager->TryGetEnergyTrail() : std::nullopt;
    if (trail) {
        const float energy = toy.EnergyHandler().RemappedAcceleratedEnergyWithoutMultiplier();
        fxManager->SpawnDelayedTrail(
            *trail, std::clamp(energy * SCALE_BY_ENERGY, MIN_SCALE, MAX_SCALE), EFFECTS_DELAY,
            slot->pombit->GetTransform(),
            {&toy, [&toy] { return toy.IsOccupied() && !toy.EnergyHandler().IsEnergyMeterDisabled(); }});
    }
}

void ToysManager::ShowFade(ToyBase& toy, float alpha) {
    fadeTimer = 0;
    if (worldFade->IsVisible() && !isFadeVisible) {
        return;  // somebody else needs it
    }
    std::vector<const RenderedObjectBase*> others;  // quick fingers go from toy to toy
    for (const auto& each : OccupiableObjects()) {
        if (each->IsOccupied()) {
            others.insert(others.end(),
                          {each.Get(), each->TryGetChar(Entry::Main), each->TryGetChar(Entry::Secondary)});
        }
    }
    worldFade->ShowExcept({&toy, toy.TryGetChar(Entry::Main), toy.TryGetChar(Entry::Secondary)})
        .LetFingersReach(others)
        .SetColoringMode(ColoringType::Fill)
        .PlayAlphaAnimation(alpha);
    isFadeVisible = true;
}

void ToysManager::HideFade() {
    if (isFadeVisible) {
        worldFade->Hide();
    }
}

// ---- Pets

void ToysManager::BeginToyInteraction(CharControllerBase& pet, ToyBase& toy) {
    if (TrySeat(pet, toy)) {
        PetEntered.Raise();
    }
}

bool ToysManager::TrySeat(CharControllerBase& pet, ToyBase& toy) {
    const bool isWelcome = toy.IsOccupiable() && !toy.IsOccupiedByChar(pet) &&
                           !toy.WasRecentlyOccupiedByChar(pet) &&
                           !pet.IsActionRestricted(ActionRestriction::CanOccupyToy);
    if (isWelcome) {
        OccupiableObjectsHelper::HandleObjectOccupationByChar(pet, toy, false);
    }
    return isWelcome;
}

bool ToysManager::EndToyInteraction(CharControllerBase& pet, bool immediately) {
    ToyBase* toy = GetOccupiedObjectByChar(pet);
    if (toy) {
        OccupiableObjectsHelper::HandleObjectUnoccupationByChar(pet, *toy, immediately);
        HideFade();
        if (!immediately) {
            ToyInteracted.Raise();
        }
        PetLeft.Raise(*toy);
    }
    return toy != nullptr;
}

void ToysManager::TryFillToysWithChars() {
    std::vector<CharControllerBase*> pets = ChooseCharsForToys(*pombitsManager, *energyData);
    auto next = pets.begin();
    for (const auto& toy : OccupiableObjects()) {
        if (!toy->IsAutoOccupancyEnabled() || toy->SlotsCount() > pets.end() - next) {
            continue;
        }
        while (next != pets.end() && !toy->IsOccupied()) {
            TrySeat(**next++, *toy);
        }
    }
}

void ToysManager::ShowDropHints(CharControllerBase&) {
    for (const auto& toy : OccupiableObjects()) {
        toy->ShowHint();
    }
}

void ToysManager::HideDropHints(CharControllerBase&) {
    for (const auto& toy : OccupiableObjects()) {
        toy->HideHint();
    }
}

// ---- Gift boxes

void ToysManager::HandleGiftBoxTouchEvent(GiftBox& box, engine::Vec3 touchPosition) {
    if (!box.isOpened) {
        Sound::PlaySound(Sound::HubSound::Tap, SoundsPack(), box.GetCenterPosition(), 1);
        fxManager->PlayEffect(Effects::EffectType::Touch, touchPosition);
    }
}

void ToysManager::BeginGiftBoxInteraction(CharControllerBase& pet, GiftBox& box) {
    if (pet.GetCharType() == CharType::Adult) {
        pet.TryOpenGiftBox(box, true);
    }
}

bool ToysManager::TryOpenGiftBox(GiftBox& box) {
    if (box.isOpened || SavedDataManager::Instance().PlayerData().Materials() < box.price) {
        return false;
    }
    GiftBoxPaid.Raise(box);
    SavedData::Buy(box.type, box.price);
    std::erase(giftBoxes, &box);
    box.Open();
    SpawnToy(*OccupiableObjectsData().At(box.type));
    TrySetToysEnergyMultiplier();
    UpdateGiftBoxPriceTags();
    Sound::PlaySound(Sound::HubSound::OpenToyBox, SoundsPack());
    Tracking::TrackingManager::TrackToyUnlock(box.type);
    ToyUnlocked.Raise();
    return true;
}

void ToysManager::UpdateGiftBoxPriceTags() {
    for (GiftBox* each : giftBoxes) {
        each->UpdatePriceTagVisuals();
    }
}

int ToysManager::GetLockedToysTotalCost() const {
    const auto addPrice = [](int sum, const GiftBox* box) { return sum + box->price; };
    return std::accumulate(giftBoxes.begin(), giftBoxes.end(), 0, addPrice);
}

}  // namespace HubArea::Toys
