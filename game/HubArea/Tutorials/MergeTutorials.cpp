#include "game/HubArea/Tutorials/MergeTutorials.h"

#include "game/HubArea/Chars/OccupiableObjectsMediator.h"
#include "game/HubArea/Chars/PetCounts.h"
#include "game/HubArea/Tutorials/PetsAside.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"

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
    constexpr float HALF_DISTANCE = 2;
    constexpr float FADE_DISTANCE = 0.5f;  // behind the floor
    hub.toysManager.ToggleToyColliders(false);
    StagePet(*pair.dragged, -HALF_DISTANCE);
    StagePet(*pair.target, HALF_DISTANCE);
    ClearStage(hub.pombitsManager, {pair.dragged, pair.target});
    stage.LookAt((pair.dragged->GetCenterPosition() + pair.target->GetCenterPosition()) * 0.5f);
    stage.ShowDrag(*pair.dragged, *pair.target, OutcomeOf(*pair.dragged));
    stage.Light({pair.dragged, pair.target}, hub.pombitsManager.MaxPosZ() + FADE_DISTANCE);
    stage.HideInterface();
}

TutorialStage::Outcome MergeTutorialBase::OutcomeOf(const CharControllerBase& pet) const {
    if (pet.GetCharType() == CharType::Blob) {
        return {pet.pombitType, CharType::Adult};
    }
    return {hub.matchScheme.GetBlobResultTypeFromAdults(pet.pombitType).value_or(pet.pombitType),
            CharType::Blob};
}

void MergeTutorialBase::StagePet(CharControllerBase& pet, float x) {
    constexpr float BEFORE_ALL_THAT_MOVES = 7.5f;
    if (pet.IsPlacedInOccupiableObject()) {
        hub.occupiableObjectsMediator.EndOccupiableObjectInteraction(pet, true);
    }
    PlacePet(hub.pombitsManager, pet, {x, 0, BEFORE_ALL_THAT_MOVES});
    pet.SetRestrictedActions(ActionRestriction::CanOccupyToy | ActionRestriction::CanInteractWithOtherChars);
}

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
    std::vector<CharControllerBase*> pets = hub.pombitsManager.Pombits();
    if (pets.size() < 2 || hub.inputManager.IsDragging()) {
        return {};
    }
    std::ranges::stable_sort(pets, std::ranges::greater(), [this](const CharControllerBase* pet) {
        return hub.charactersData.GetCharacterRating(pet->pombitType);
    });
    const bool isPair =
        pets[0]->pombitType == pets[1]->pombitType && pets[0]->GetCharType() == pets[1]->GetCharType();
    const bool isParty = pets[0]->GetCharType() == CharType::Adult && IsLastKind(pets[0]->pombitType);
    return isPair && !isParty ? Pair{pets[0], pets[1]} : Pair();
}

}  // namespace HubArea
