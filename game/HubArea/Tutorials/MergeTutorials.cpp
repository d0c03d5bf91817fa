/*
 * Stages two matching pets side by side for a lesson in merging. On each check TryExecute either
 * ends an active lesson whose CanComplete holds or, if it may activate, asks the virtual FindPair
 * for pets and shows them. The blob and adult lessons choose by the saved counts, the reminder by
 * the ratings of the pets in the hub. Show restricts the pets and EndTutorial frees them again.
 */
#include "game/HubArea/Tutorials/MergeTutorials.h"

#include "game/HubArea/Chars/OccupiableObjectsMediator.h"
#include "game/HubArea/Chars/PetCounts.h"
#include "game/HubArea/Tutorials/PetsAside.h"

namespace HubArea {

namespace {

const SavedData::CharsSavedDataManagerBase& SavedPets() {
    return SavedData::SavedDataManager::Instance().CharsData();
}

}  // namespace

// ---- What all have in common

void MergeTutorialBase::TryExecute(bool canActivate) {
    if (IsActive()) {
        if (CanComplete()) {
            EndTutorial();
            SetState(TutorialState::Completed);
        }
    } else if (const Pair pair = canActivate ? FindPair() : Pair()) {
        Show(pair);
        SetState(TutorialState::Active);
    }
}

void MergeTutorialBase::Show(Pair pair) {
    constexpr float ZOOM = 1.5f;
    constexpr float OFFSET_Y = -3.4f;      // there is room for the hand below them
    constexpr float FADE_DISTANCE = 0.5f;  // behind the floor
    if (Type() != TutorialExecutionType::Recurrent) {
        hub.toysManager.ToggleToyColliders(false);
    }
    StagePet(*pair.dragged, -1);
    StagePet(*pair.target, 1);
    stage.LookAt(0, ZOOM, OFFSET_Y);
    stage.ShowDrag(*pair.dragged, *pair.target);
    stage.Light({pair.dragged, pair.target}, hub.pombitsManager.MaxPosZ() + FADE_DISTANCE);
    stage.HideInterface();
}

void MergeTutorialBase::StagePet(CharControllerBase& pet, int column) {
    hub.occupiableObjectsMediator.EndOccupiableObjectInteraction(pet, true);
    // Without a place the pet stays where it is, but is restricted all the same. Merging stays
    // allowed, since the lesson needs it.
    if (const auto place = hub.pombitsManager.SetPombitWalkTargetPos(pet, glm::ivec2(column, 0))) {
        PlacePet(hub.pombitsManager, pet, *place);
    }
    pet.SetRestrictedActions(ActionRestriction::CanOccupyToy | ActionRestriction::CanInteractWithOtherChars);
}

// Reached from both TryExecute and Clear; when no stage is up, the pets keep their intentions.
// Show stores no pair, so all pets are freed.
void MergeTutorialBase::EndTutorial() {
    if (!stage.IsUp()) {
        return;
    }
    stage.TakeDown();
    hub.toysManager.ToggleToyColliders(true);
    for (CharControllerBase* pet : hub.pombitsManager.Pombits()) {
        pet->TryClearIntentions();
        pet->ClearRestrictedActions();
    }
}

void MergeTutorialBase::Clear() {
    HubTutorialBase::Clear();
    EndTutorial();
}

MergeTutorialBase::Pair MergeTutorialBase::FindPair(const SavedData::PombitCounts& counts,
                                                    CharType form) const {
    // With 1 of the first kind and 3 of the second, the second is taken, and the first two such
    // pets in the hub become dragged and target. If the hub has fewer than the saved count says,
    // the pair stays incomplete and tests false.
    const auto kind = std::ranges::find_if(counts, [](const auto& each) { return each.second >= 2; });
    Pair pair;
    for (CharControllerBase* pet : hub.pombitsManager.Pombits()) {
        if (kind != counts.end() && pet->pombitType == kind->first && pet->GetCharType() == form && !pair) {
            (pair.dragged ? pair.target : pair.dragged) = pet;
        }
    }
    return pair;
}

// ---- Babies

bool MergeBlobTutorial::CanStart() const {
    return CountAll(SavedPets().Adults()) == 0 && FindPair();
}

bool MergeBlobTutorial::CanComplete() const {
    return CountAll(SavedPets().Adults()) > 0;
}

MergeTutorialBase::Pair MergeBlobTutorial::FindPair() const {
    return MergeTutorialBase::FindPair(SavedPets().Blobs(), CharType::Blob);
}

// ---- Grown pets

bool MergeAdultTutorial::CanStart() const {
    const Pair pair = FindPair();
    // The pair is tested before its kind is read, as FindPair may leave its pointers null.
    return CountAll(SavedPets().Adults()) == 2 && pair && !IsLastKind(pair.dragged->pombitType);
}

bool MergeAdultTutorial::CanComplete() const {
    return CountAll(SavedPets().Adults()) == 1;
}

MergeTutorialBase::Pair MergeAdultTutorial::FindPair() const {
    return MergeTutorialBase::FindPair(SavedPets().Adults(), CharType::Adult);
}

// ---- The reminder

MergeTutorialBase::Pair MergeRecurrentTutorial::FindPair() const {
    // A copy, so that sorting leaves the manager's own order alone.
    std::vector<CharControllerBase*> pets = hub.pombitsManager.Pombits();
    if (pets.size() < 2 || hub.inputManager.IsDragging()) {
        return {};
    }
    // Highest rating first, and only the top two are compared: ratings 5, 3, 3 give no pair, even
    // if the lower two match.
    std::ranges::stable_sort(pets, std::ranges::greater(), [this](const CharControllerBase* pet) {
        return hub.charactersData.GetCharacterRating(pet->pombitType);
    });
    const bool isPair =
        pets[0]->pombitType == pets[1]->pombitType && pets[0]->GetCharType() == pets[1]->GetCharType();
    // Only grown pets of the last kind are left out; its babies still make a pair.
    const bool isParty = pets[0]->GetCharType() == CharType::Adult && IsLastKind(pets[0]->pombitType);
    return isPair && !isParty ? Pair{pets[0], pets[1]} : Pair();
}

}  // namespace HubArea
