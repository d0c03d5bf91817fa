/*
 * Two tutorials that get a pet to play in a toy until the battery has energy again. The lesson
 * notes the energy, seats a pet in the first toy if that is empty, and shows the scene through the
 * stage; it ends when the energy has grown or the toy is empty. The reminder does without the
 * stage: it works with the shared hint and the camera alone and ends when there is regular energy.
 * Both read the same saved energy, and both take back in Clear what they have shown.
 */
#include "game/HubArea/Tutorials/ToyEnergyTutorials.h"

#include <limits>

#include "game/HubArea/Chars/OccupiableObjectsMediator.h"
#include "game/HubArea/Tutorials/PetsAside.h"
#include "game/SavedData/HubDataManagerBase.h"

namespace HubArea {

namespace {

// Given as a duration, the largest float keeps a collider off until it is enabled again, as Clear
// does for the pet in the toy.
constexpr float NO_TIME_LIMIT = std::numeric_limits<float>::max();

const SavedData::AreaEnergy& SavedEnergy() {
    return SavedData::SavedDataManager::Instance().HubData().energy;
}

Toys::ToyBase* FindFirstToy(const TutorialHub& hub) {
    const auto& toys = hub.toysManager.OccupiableObjects();
    return toys.empty() ? nullptr : toys.front().Get();
}

}  // namespace

// ---- The lesson

bool ToyEnergyTutorial::CanExecute() {
    // Once active, the lesson stays executable, because the energy it brings breaks its own
    // starting condition: it may begin with 1 but not with 2.
    return IsActive() || (SavedEnergy().AccumulatedEnergy() <= 1 && IsNoCapsuleExpected());
}

bool ToyEnergyTutorial::TryInit() {
    energyAtStart = SavedEnergy().AccumulatedEnergy();
    return true;
}

bool ToyEnergyTutorial::CanComplete() {
    // Worked out anew on each call, and CompletedPrematurely reports the latest result. While no
    // toy is chosen, only the energy counts: begun with 1, the lesson completes at 2.
    completedPrematurely = toy && !toy->IsOccupied();
    return completedPrematurely || SavedEnergy().AccumulatedEnergy() > energyAtStart;
}

void ToyEnergyTutorial::StartTutorial() {
    if (hub.uiManager.HasReachedMaxEnergy()) {  // meanwhile, and more would never come
        return Clear();
    }
    toy = FindFirstToy(hub);
    if (!toy) {
        return Clear();
    }
    // Noted once more, so that energy gained since TryInit does not pass for the result of this
    // lesson.
    energyAtStart = SavedEnergy().AccumulatedEnergy();
    SetupCharacters();
    // The entry can still be empty, for example when there are no pets at all. Then there is
    // nothing to light.
    if (CharControllerBase* pet = toy->TryGetChar(Entry::Main)) {
        SetupTutorial(*pet);
    } else {
        Clear();
    }
}

void ToyEnergyTutorial::SetupCharacters() {
    hub.inputManager.CancelDragState();
    for (CharControllerBase* pet : hub.pombitsManager.Pombits()) {
        if (pet->IsPlacedInOccupiableObject()) {
            continue;
        }
        // Asked again for each pet: the first one outside gets an empty toy, and as soon as that
        // counts as occupied, the others are stopped where they are. If the toy was occupied from
        // the start, all pets outside stop.
        if (!toy->IsOccupied()) {
            hub.occupiableObjectsMediator.BeginOccupiableObjectInteraction(*pet, *toy);
        } else {
            pet->StopAndPauseMove(true);
        }
    }
}

void ToyEnergyTutorial::SetupTutorial(CharControllerBase& pet) {
    constexpr float ZOOM = 1.5f;
    constexpr float HIGHER = 2;
    stage.PointAt(*toy, Shared::HintAnimations::Mash);
    LightToyWith(pet);
    // Works only after the two calls above: PointAt puts the stage up, and LightToyWith sets the
    // pet that is handed over along with the toy.
    TryMoveCharactersOutOfTheWay();
    // On arrival the pets are moved aside once more. If the lesson has been cleared by then, the
    // callback finds no toy and does nothing.
    stage.LookAt(toy->GetTransform().Position().x, ZOOM,
                 toy->GetTransform().Position().z - hub.camera.GetCameraPos().y + HIGHER,
                 {this, &ToyEnergyTutorial::TryMoveCharactersOutOfTheWay});
    stage.HideInterface({Shared::UIElement::Battery});
}

void ToyEnergyTutorial::LightToyWith(CharControllerBase& pet) {
    pet.DisableInteractableCollider(NO_TIME_LIMIT);
    stage.Light({&*toy, &pet});
    character = pet;
}

void ToyEnergyTutorial::TryMoveCharactersOutOfTheWay() {
    if (toy && stage.IsUp()) {
        MovePetsAside(hub.pombitsManager, *toy, character.Get());
    }
}

void ToyEnergyTutorial::OnCharacterRemove() {
    // When another pet now sits in the toy, the light passes to that one. An empty toy is left to
    // CanComplete, which ends the lesson.
    CharControllerBase* pet = toy ? toy->TryGetChar(Entry::Main) : nullptr;
    if (stage.IsUp() && pet && character != pet) {
        LightToyWith(*pet);
    }
}

void ToyEnergyTutorial::Clear() {
    DelayedHubTutorialBase::Clear();
    // StartTutorial may clear before a toy is chosen, and then there are no pets to release. The
    // exchange also keeps a second Clear from releasing them again.
    if (std::exchange(toy, nullptr)) {
        ReleasePets(hub.pombitsManager);
    }
    if (const engine::Ref<CharControllerBase> pet = std::exchange(character, nullptr)) {
        pet->EnableInteractableCollider();
    }
}

// ---- The reminder

bool ToyEnergyRecurrentTutorial::CanExecute() {
    return IsActive() || (!hub.camera.isLocked && !hub.pombitsManager.Pombits().empty() &&
                          !SavedEnergy().HasRegularEnergy() && FindFirstToy(hub));
}

void ToyEnergyRecurrentTutorial::TryExecute(bool canActivate) {
    // Comes before canActivate is looked at, so that new energy completes an active reminder
    // instead of merely clearing it.
    if (IsActive() && SavedEnergy().HasRegularEnergy()) {
        SetState(TutorialState::Completed);
        hub.hint.Hide();
        return;
    }
    Toys::ToyBase* toy = canActivate ? FillToy() : nullptr;
    if (!toy) {
        return Clear();
    }
    // A hand that is already running is left alone, so that repeated calls don't start its
    // animation over.
    if (!hub.hint.IsRunning()) {
        hub.hint.Show(*toy, Shared::HintAnimations::Mash);
    }
    hub.camera.MoveCameraToX(toy->GetTransform().Position().x);
    SetState(TutorialState::Active);
}

Toys::ToyBase* ToyEnergyRecurrentTutorial::FillToy() {
    Toys::ToyBase* toy = FindFirstToy(hub);
    // Returns null when there is no toy, and otherwise the first toy if a pet already plays there.
    if (!toy || toy->IsOccupied()) {
        return toy;
    }
    const auto& pets = hub.pombitsManager.Pombits();
    const auto outside = std::ranges::find_if_not(pets, &CharControllerBase::IsPlacedInOccupiableObject);
    if (outside != pets.end()) {
        hub.toysManager.TrySeat(**outside, *toy);
        return toy;
    }
    // All pets sit somewhere, but not in the first toy. A pet for which the toys manager knows no
    // toy is passed over.
    for (const CharControllerBase* pet : pets) {
        if (Toys::ToyBase* occupied = hub.toysManager.GetOccupiedObjectByChar(*pet)) {
            return occupied;
        }
    }
    return nullptr;
}

void ToyEnergyRecurrentTutorial::Clear() {
    // The hint is shared by all tutorials of the hub, so an inactive reminder must not hide what
    // another one shows.
    if (IsActive()) {
        hub.hint.Hide();
    }
    HubTutorialBase::Clear();
}

}  // namespace HubArea
