#include "game/HubArea/Toys/ToysManager.h"

#include <limits>

#include "engine/base/Time.h"
#include "game/Enums/ToyType.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Chars/ClothModels.h"
#include "game/HubArea/Chars/Intentions/IntentionsManager.h"
#include "game/HubArea/Chars/PombitsDetector.h"
#include "game/HubArea/Chars/PombitsManager.h"
#include "game/HubArea/Toys/WardrobeController.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Tracking/TrackingManager.h"
#include "game/Utils/GlobalConstants.h"
#include "game/Utils/TempDataManager.h"

namespace HubArea::Toys {

using SavedData::SavedDataManager;

namespace {

constexpr float BEHIND_WISH = 1.8f;  // whoever wants to be lifted in stands alone before the wardrobe

/// Chats and chores can wait, and so can the toy to which it walks.
bool CanTryNewToy(const CharControllerBase& pet) {
    const bool isOnItsWay =
        pet.GetCurrentIntention() == IntentionType::UseItem && pet.CurrentState() == CharState::Walk;
    return pet.IsCharacterFree() || isOnItsWay || ClothModels::CanBeCalled(pet);
}

}  // namespace

// ---- Building

void ToysManager::Init(GridSystem& grid,
                       const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData,
                       Effects::HubAreaEffectManager& effects, WorldFade& fade, PombitsManager& pombits,
                       engine::AssetRef<Sound::HubSoundsPackData> hubSounds) {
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
    subscriptions.Add(inputManager.OccupiableObjectHandler().TouchEnded, this,
                      [this](OccupiableObject& object) {
                          if (auto* toy = dynamic_cast<ToyBase*>(&object); toy && toy->AreAllSlotsEmpty()) {
                              LetCall(*toy);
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
    SetMusicLevel(1);
}

void ToysManager::InitializeToys(const ToyDataVariantHolder& prices) {
    const std::vector<ToyType>& unlocked = SavedDataManager::Instance().HubData().toys.UnlockedToys();
    for (const auto& [type, data] : OccupiableObjectsData()) {
        if (std::ranges::find(unlocked, type) != unlocked.end()) {
            SpawnToy(*data);
        } else if (const int* price = prices.FindPrice(type)) {
            giftBoxes->Place(*data, *price, Owner());
        } else {
            engine::LogError("The toy {} is left out: it has no price", engine::NameOf(type));
        }
    }
    UpdateRestrictedAreas();
    TrySetToysEnergyMultiplier();
    LetToysTakeTurns();
}

void ToysManager::LetToysTakeTurns() {
    const std::vector<ToyType>& shown = Utils::TempDataManager::Instance().toysShownByHand;
    SortObjects([&](const engine::Ref<ToyBase>& toy) {
        const auto found = std::ranges::find(shown, toy->Type());
        const bool isNew = found == shown.end() && !Enums::IsWardrobe(toy->Type());
        return isNew ? -1 : found - shown.begin();
    });
}

ToyBase& ToysManager::SpawnToy(const ToyData& data) {
    engine::Object& object = data.toyTemplate->CopyTo(data.position, &Owner());
    object.SetName(data.GetTypeName());
    object.GetTransform().SetRotation(Utils::HUB_CAMERA_ROTATION);
    ToyBase& toy = *object.Get<ToyBase>();
    toy.data = &data;
    InitializeSpawnedToy(toy);
    AddOccupiableObject(toy);
    return toy;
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

// ---- Every frame

void ToysManager::UpdateManually() {
    energy->BeginUpdate();
    for (const auto& toy : OccupiableObjects()) {
        toy->UpdateManually();
    }
    energy->EndUpdate(OccupiableObjects());
    FillNewToy();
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
        level = std::min(level, toy->SoundHandler().MusicLevel());
    }
    SetMusicLevel(level);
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
    constexpr float EFFECT_DELAY = 0.15f;
    auto* toy = dynamic_cast<ToyBase*>(&object);
    if (!toy) {
        return;
    }
    if (toy->IsOccupied()) {
        HandleTapOnOccupiedToy(*toy);
    } else {
        Sound::PlaySound(Sound::HubSound::Tap, SoundsPack(), toy->GetCenterPosition(), 1);
    }
    fxManager->PlayDelayedEffect(Effects::EffectType::Touch, EFFECT_DELAY, touchPosition,
                                 {toy, [toy] { return toy->IsOccupied(); }});
}

void ToysManager::HandleTapOnOccupiedToy(ToyBase& toy) {
    if (!toy.IsInterrupted()) {
        toy.EnergyHandler().AccelerateEnergyAccumulation();
        PlayInteractionEffect(toy);
        if (toy.EnergyHandler().HasReachedMaxEnergy()) {
            LetOthersJoinIn(toy);
        } else {
            spotlight->ShineOn(toy, OccupiableObjects());
        }
        pombitsManager->ClearPombitsFromOccupiableObject(toy.GetTransform().Position());
    }
    energy->OnTap(toy);
    toy.ResetCharsTimer();
    ToyInteracted.Raise();
}

ToyBase* ToysManager::FindToyInView() const {
    ToyBase* nearest = nullptr;
    for (const auto& toy : OccupiableObjects()) {
        if (!Enums::IsWardrobe(toy->Type()) &&
            (!nearest || toy->WayFromMiddleOfView() < nearest->WayFromMiddleOfView())) {
            nearest = toy.Get();
        }
    }
    return nearest;
}

void ToysManager::LetCall(ToyBase& toy) {
    toy.Invite();
    LetOthersJoinIn(toy);
}

void ToysManager::LetOthersJoinIn(const ToyBase& toy) {
    constexpr double PAUSE = 5;
    if (engine::Time::Now() >= nextDance) {
        nextDance = engine::Time::Now() + PAUSE;
        const engine::Vec3 place = toy.GetTransform().Position();
        if (toy.IsOccupied()) {
            pombitsManager->DanceAround(place);
        } else if (!Enums::IsWardrobe(toy.Type()) || !LetWishFor(FindWardrobe()->Wish())) {
            pombitsManager->DanceBeside(place);
        }
    }
}

void ToysManager::PlayInteractionEffect(ToyBase& toy) {
    constexpr float PARTICLES_BY_CHARGE = 15;
    constexpr float PARTICLES_WITHOUT_NEED = 2;  // nothing is left to charge
    const ToyEffectsData& data = toy.EffectsOverride() ? *toy.EffectsOverride() : *toyEffectsData;
    const ToyEnergyHandler& charge = toy.EnergyHandler();
    const float count = charge.HasReachedMaxEnergy() ? PARTICLES_WITHOUT_NEED
                                                     : charge.AccumulatedEnergyRatio() * PARTICLES_BY_CHARGE;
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

void ToysManager::InviteToNewestToy() {
    ToyBase& toy = *OccupiableObjects().back();
    if (!toy.IsAutoOccupancyEnabled()) {
        return toy.Invite();
    }
    toy.isReserved = false;  // for somebody who walks there, which takes longer than a leap
    newToy = toy;
}

// Again, if the first one is called away before it gets there.
void ToysManager::FillNewToy() {
    constexpr float ANYWHERE = std::numeric_limits<float>::max();
    if (newToy && !newToy->AreAllSlotsEmpty()) {
        newToy = nullptr;
    }
    if (!newToy || newToy->isReserved) {
        return;
    }
    std::vector<CharControllerBase*> pets = pombitsManager->Pombits();
    std::erase_if(pets, [](const CharControllerBase* pet) {
        return pet->IsActionRestricted(ActionRestriction::CanOccupyToy);
    });
    std::vector<CharControllerBase*> players = pets;
    std::erase_if(pets, [](const CharControllerBase* pet) { return !CanTryNewToy(*pet); });
    std::erase_if(players, [this](const CharControllerBase* pet) { return !GetOccupiedObjectByChar(*pet); });
    if (CharControllerBase* pet = PombitsDetector::FindClosestPombit(
            pets.empty() ? players : pets, newToy->GetTransform().Position(), ANYWHERE)) {
        pet->TryClearIntentions();
        pet->Intentions().LeapInto(*newToy);
    }
}

WardrobeController* ToysManager::FindWardrobe() const {
    for (const auto& toy : OccupiableObjects()) {
        if (auto* wardrobe = dynamic_cast<WardrobeController*>(toy.Get())) {
            return wardrobe;
        }
    }
    return nullptr;
}

GiftBox* ToysManager::FindWardrobeBox() const {
    const auto& boxes = giftBoxes->Closed();
    const auto found = std::ranges::find_if(boxes, [](const GiftBox* box) { return IsWardrobe(box->type); });
    return found == boxes.end() ? nullptr : *found;
}

bool ToysManager::LetWishFor(const engine::AssetRef<engine::Texture>& cloth) {
    if (const WardrobeController* wardrobe = FindWardrobe()) {
        const engine::Vec3 place = wardrobe->GetTransform().Position();
        if (CharControllerBase* pet = pombitsManager->FindFreeAdult(place)) {
            pet->WishFor(cloth, place);
            pombitsManager->ClearViewOf(*pet, BEHIND_WISH);
            return true;
        }
    }
    return false;
}

void ToysManager::LetWishForMore(CharControllerBase& pet) {
    if (const WardrobeController* wardrobe = FindWardrobe()) {
        pet.WishFor(wardrobe->Wish(), wardrobe->GetTransform().Position());
        pombitsManager->ClearViewOf(pet, BEHIND_WISH);
    }
}

std::optional<engine::Vec3> ToysManager::AwaitCloth() {
    if (WardrobeController* wardrobe = FindWardrobe()) {
        wardrobe->AwaitCloth();
        return wardrobe->GetCenterPosition();
    }
    const GiftBox* box = FindWardrobeBox();
    return box ? std::optional(box->GetCenterPosition()) : std::nullopt;
}

std::optional<engine::Vec3> ToysManager::LetClothOut() {
    WardrobeController* wardrobe = FindWardrobe();
    if (!wardrobe) {
        return {};
    }
    wardrobe->LetClothOut();
    return wardrobe->GetCenterPosition();
}

void ToysManager::TakeCloth(const engine::AssetRef<engine::Texture>& cloth) {
    if (WardrobeController* wardrobe = FindWardrobe()) {
        wardrobe->TakeCloth(cloth);
    } else if (GiftBox* box = FindWardrobeBox()) {
        box->Swallow();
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

bool ToysManager::TryOpenGiftBox(GiftBox& box) {
    if (!giftBoxes->TryBuy(box)) {
        return false;
    }
    box.Hide(SpawnToy(*OccupiableObjectsData().At(box.type)).GetTransform());
    TrySetToysEnergyMultiplier();
    giftBoxes->UpdatePriceTags();
    box.Burst().Subscribe(this, [this] { Sound::PlaySound(Sound::HubSound::OpenToyBox, SoundsPack()); });
    Tracking::TrackingManager::TrackToyUnlock(box.type);
    ToyUnlocked.Raise();
    return true;
}

}  // namespace HubArea::Toys
