/*
 * Builds the toys and gift boxes of an area, updates them in every frame, and turns touches and
 * drags into play. Init creates the gift boxes, the energy and the spotlight, which the other
 * methods use without asking whether they exist, so it has to come first. A tap speeds up a toy's
 * charge, and UpdateManually then brings the energy to the battery and lets the area's music step
 * back. A gift box that is bought goes through the same SpawnToy as a toy unlocked earlier.
 */
#include "game/HubArea/Toys/ToysManager.h"

#include "game/Enums/ToyType.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Chars/PombitsManager.h"
#include "game/HubArea/Toys/WardrobeController.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Tracking/TrackingManager.h"
#include "game/Utils/GlobalConstants.h"

namespace HubArea::Toys {

using SavedData::SavedDataManager;

// ---- Building

void ToysManager::Init(GridSystem& grid,
                       const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData,
                       Effects::HubAreaEffectManager& effects, WorldFade& fade, PombitsManager& pombits,
                       engine::AssetRef<Sound::HubSoundsPackData> hubSounds) {
    // The base takes over the sounds here, so below they are asked for through SoundsPack() and
    // not through the parameter, which has been moved from.
    OccupiableObjectsManager::Init(grid, energyAccumulationData, std::move(hubSounds));
    energyData = energyAccumulationData;
    fxManager = effects;
    pombitsManager = pombits;
    giftBoxes.emplace(giftBoxPrefab, effects, SoundsPack());
    energy.emplace(GetEnergyUpdateHandler(), effects);
    spotlight.emplace(fade);
}

void ToysManager::OnEnableManual(InputManager& inputManager) {
    OccupiableObjectsManager::OnEnableManual(inputManager);
    subscriptions.Add(inputManager.GiftBoxHandler().TouchStarted, &*giftBoxes, &GiftBoxes::OnTouched);
    subscriptions.Add(inputManager.OccupiableObjectHandler().TouchStarted, this,
                      &ToysManager::HandleToyTouchEvent);
    subscriptions.Add(inputManager.OccupiableObjectHandler().TouchEnded, this, [](OccupiableObject& object) {
        if (auto* toy = dynamic_cast<ToyBase*>(&object)) {
            // A toy invites when the finger is lifted, while a tap already counts when the touch
            // begins.
            toy->Invite();
        }
    });
    subscriptions.Add(inputManager.CharDrag().DragStarted, this, &ToysManager::ShowDropHints);
    subscriptions.Add(inputManager.CharDrag().DragStarted, this, &ToysManager::OnCharDragStarted);
    subscriptions.Add(inputManager.CharDrag().DragEnded, this, &ToysManager::HideDropHints);
    subscriptions.Add(inputManager.CharDrag().CharDraggedOnToy, this, &ToysManager::BeginToyInteraction);
    subscriptions.Add(inputManager.CharDrag().CharDraggedOnGiftBox, &*giftBoxes, &GiftBoxes::OnPetDropped);
}

void ToysManager::OnDisableManual() {
    OccupiableObjectsManager::OnDisableManual();
    // Otherwise the mixer would keep the level that the toys last asked for.
    SetMusicLevel(1);
}

void ToysManager::InitializeToys(const ToyDataVariantHolder& prices) {
    const std::vector<ToyType>& unlocked = SavedDataManager::Instance().HubData().toys.UnlockedToys();
    for (const auto& [type, data] : OccupiableObjectsData()) {
        // An unlocked toy stands ready, one with a price waits in its gift box, and one with
        // neither is logged and skipped.
        if (std::ranges::find(unlocked, type) != unlocked.end()) {
            SpawnToy(*data);
        } else if (const int* price = prices.FindPrice(type)) {
            giftBoxes->Place(*data, *price, Owner());
        } else {
            engine::LogError("The toy {} is left out: it has no price", engine::NameOf(type));
        }
    }
    UpdateRestrictedAreas();
    // The multiplier is written into each toy that exists now, so this follows the spawning.
    // Whatever adds a toy later has to call it again, as TryOpenGiftBox does.
    TrySetToysEnergyMultiplier();
}

ToyBase& ToysManager::SpawnToy(const ToyData& data) {
    engine::Object& object = data.toyTemplate->CopyTo(data.position, &Owner());
    object.SetName(data.GetTypeName());
    object.GetTransform().SetRotation(Utils::HUB_CAMERA_ROTATION);
    ToyBase& toy = *object.Get<ToyBase>();
    // The data is set before InitToy runs, and the toy joins the list after it, so the loops over
    // the list meet only toys that are set up.
    toy.data = &data;
    InitializeSpawnedToy(toy);
    AddOccupiableObject(toy);
    return toy;
}

void ToysManager::InitializeSpawnedToy(ToyBase& toy) {
    toy.InitToy(energyData);
    if (auto* wardrobe = dynamic_cast<WardrobeController*>(&toy)) {
        // The event is passed on, so that listeners can subscribe to the manager and needn't know
        // the wardrobes.
        wardrobe->InteractionStarted.Subscribe(
            this, [this](const Utils::CharacterMetadata& pet, engine::Vec3 centre) {
                WardrobeInteractionStarted.Raise(pet, centre);
            });
    }
}

// ---- Every frame

void ToysManager::UpdateManually() {
    // The order matters: EndUpdate reads the trail decision made here, and both the energy and the
    // music level are taken after the toys have had their turn.
    energy->BeginUpdate();
    for (const auto& toy : OccupiableObjects()) {
        toy->UpdateManually();
    }
    energy->EndUpdate(OccupiableObjects());
    UpdateMusicLevel();
    spotlight->Update();
}

void ToysManager::LateUpdateManually() {
    for (const auto& toy : OccupiableObjects()) {
        toy->LateUpdateManually();
    }
}

void ToysManager::UpdateMusicLevel() {
    float level = 1;
    for (const auto& toy : OccupiableObjects()) {
        // The lowest level wins and reductions don't add up: toys at 0.8 and 0.65 give 0.65.
        // Without toys it stays at 1.
        level = std::min(level, toy->SoundHandler().MusicLevel());
    }
    SetMusicLevel(level);
}

void ToysManager::SetMusicLevel(float level) {
    // The old level is compared before it is overwritten. That way the return to 1 still reaches
    // the mixer once, and after that a steady 1 leaves the mixer alone.
    const bool isChanged = level < 1 || musicLevel < 1;
    musicLevel = level;
    if (isChanged && Sound::SoundManager::HasInstance()) {
        Sound::SoundManager::Instance().SetMusicMixerVolume(level);
    }
}

void ToysManager::TrySetToysEnergyMultiplier() {
    // One value serves all toys, since it depends on saved data and not on the toy.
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
    constexpr float EFFECT_DELAY = 0.15f;
    // Other occupiable objects raise this event too, and they are left alone.
    auto* toy = dynamic_cast<ToyBase*>(&object);
    if (!toy) {
        return;
    }
    if (toy->IsOccupied()) {
        HandleTapOnOccupiedToy(*toy);
    } else {
        Sound::PlaySound(Sound::HubSound::Tap, SoundsPack(), toy->GetCenterPosition(), 1);
    }
    // The condition travels with the delayed effect, as the toy may be empty by the time it is
    // due.
    fxManager->PlayDelayedEffect(Effects::EffectType::Touch, EFFECT_DELAY, touchPosition,
                                 {toy, [toy] { return toy->IsOccupied(); }});
}

void ToysManager::HandleTapOnOccupiedToy(ToyBase& toy) {
    // An interrupted toy gains no charge, particles or light from a tap, but the tap still brings
    // the energy tick forward, resets the timer and is reported.
    if (!toy.IsInterrupted()) {
        // The charge grows first, because the particles and the darkness are both measured by it.
        toy.EnergyHandler().AccelerateEnergyAccumulation();
        PlayInteractionEffect(toy);
        if (!toy.EnergyHandler().HasReachedMaxEnergy()) {
            spotlight->ShineOn(toy, OccupiableObjects());
        }
        pombitsManager->ClearPombitsFromOccupiableObject(toy.GetTransform().Position());
    }
    energy->OnTap(toy);
    toy.ResetCharsTimer();
    ToyInteracted.Raise();
}

void ToysManager::PlayInteractionEffect(ToyBase& toy) {
    constexpr float PARTICLES_BY_CHARGE = 15;
    constexpr float PARTICLES_WITHOUT_NEED = 2;  // nothing is left to charge
    const ToyEffectsData& data = toy.EffectsOverride() ? *toy.EffectsOverride() : *toyEffectsData;
    const ToyEnergyHandler& charge = toy.EnergyHandler();
    // A ratio of 0.4 gives 6 particles, and one just below full nearly 15. At the maximum it drops
    // to 2.
    const float count = charge.HasReachedMaxEnergy() ? PARTICLES_WITHOUT_NEED
                                                     : charge.AccumulatedEnergyRatio() * PARTICLES_BY_CHARGE;
    for (const auto& each : data.effects) {
        const engine::Vec3 place = toy.GetTransform().Position() + data.offset + each->Offset();
        engine::ParticleSystem* effect = fxManager->PlayEffect(each->Type(), place);
        // There may be no effect to change, and one without bursts keeps its own count.
        if (effect && !effect->bursts.empty()) {
            effect->bursts.front().count = engine::Vec2(count);
        }
    }
    // This asks the manager, not the charge of the toy as above.
    if (HasReachedMaxEnergy()) {  // no trail flies, which would be heard
        Sound::PlaySound(Sound::HubSound::ToyInteractionParticle, SoundsPack(), toy.GetCenterPosition(), 1);
    }
}

// ---- Pets

void ToysManager::BeginToyInteraction(CharControllerBase& pet, ToyBase& toy) {
    // The event belongs to pets that the player drops. TryFillToysWithChars calls TrySeat directly
    // and doesn't raise it.
    if (TrySeat(pet, toy)) {
        PetEntered.Raise();
    }
}

bool ToysManager::TrySeat(CharControllerBase& pet, ToyBase& toy) {
    // Every condition must hold, or nothing changes and the pet stays where it is. A pet that has
    // just left this toy is turned away as well.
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
    // A pet that is in no toy changes nothing and gives false. Otherwise PetLeft is raised in both
    // cases, but ToyInteracted only when the pet wasn't called away at once.
    if (toy) {
        OccupiableObjectsHelper::HandleObjectUnoccupationByChar(pet, *toy, immediately);
        spotlight->TurnOff();
        if (!immediately) {
            ToyInteracted.Raise();
        }
        PetLeft.Raise(*toy);
    }
    return toy != nullptr;
}

void ToysManager::TryFillToysWithChars() {
    std::vector<CharControllerBase*> pets = ChooseCharsForToys(*pombitsManager, *energyData);
    // One iterator runs through all toys, so no pet is offered twice, and the best pets go to the
    // toys that come first.
    auto next = pets.begin();
    for (const auto& toy : OccupiableObjects()) {
        // With one pet left, a toy with two slots is passed over, but a later one with a single
        // slot can still take the pet.
        if (!toy->IsAutoOccupancyEnabled() || toy->SlotsCount() > pets.end() - next) {
            continue;
        }
        while (next != pets.end() && !toy->IsOccupied()) {
            // The iterator moves on even if the pet is refused, so the loop ends at the latest
            // when the pets run out.
            TrySeat(**next++, *toy);
        }
    }
}

// The pet is unnamed because every toy shows its hint whichever pet is dragged; the event merely
// passes it.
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

bool ToysManager::TryOpenGiftBox(GiftBox& box) {
    // The purchase comes first: if it fails, the box stays and no toy is made.
    if (!giftBoxes->TryBuy(box)) {
        return false;
    }
    box.Hide(SpawnToy(*OccupiableObjectsData().At(box.type)).GetTransform());
    // The new toy hasn't been given the multiplier yet.
    TrySetToysEnergyMultiplier();
    giftBoxes->UpdatePriceTags();
    // The sound waits for the box to burst and doesn't play at the purchase.
    box.Burst().Subscribe(this, [this] { Sound::PlaySound(Sound::HubSound::OpenToyBox, SoundsPack()); });
    Tracking::TrackingManager::TrackToyUnlock(box.type);
    // This is raised last, so listeners find the toy in the list with its multiplier set.
    ToyUnlocked.Raise();
    return true;
}

}  // namespace HubArea::Toys
