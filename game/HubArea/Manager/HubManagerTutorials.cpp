/*
 * Builds the tutorials and wires them to the hub. InitTutorials first fills a hub of references
 * and callbacks, then creates the tutorials from it; TellTutorials afterwards subscribes them to
 * events of the house, toys, feeding station and popups. The remaining methods decide how a player
 * short of energy is helped: by a tutorial, a popup or a hint at the toys.
 */
#include "game/HubArea/Manager/HubManagerBase.h"
#include "game/SavedData/HubDataManagerBase.h"

// What the tutorials need from the hub, and what they are told.

namespace HubArea {

void HubManagerBase::InitTutorials() {
    const auto energyData = hubDataHolder->EnergyAccumulationData();
    // Asked at the moment of the call, so it always gives the present state. EndGiftSequences
    // polls it as well.
    const auto isAnythingShown = [this] {
        return sequenceManager->IsAnySequencePlaying() || uiManager->IsCelebrating();
    };
    tutorialHub.emplace(TutorialHub{.host = *this,
                                    .data = tutorialsData,
                                    .camera = *gameCamera,
                                    .worldFade = *worldFade,
                                    .hint = *hint,
                                    .uiManager = *uiManager,
                                    .inputManager = *inputManager,
                                    .pombitsManager = *pombitsManager,
                                    .toysManager = *toysManager,
                                    .hubObjectsManager = *hubObjectsManager,
                                    .house = *house,
                                    .occupiableObjectsMediator = *occupiableObjectsMediator,
                                    .charactersData = *hubDataHolder->GetCharactersData(areaType),
                                    .initialEnergyAccumulation = energyData->initialEnergyAccumulation,
                                    .isAnythingShown = {this, isAnythingShown},
                                    .beginOthers = {this, [this] {
                                                        // The manager is created only after this hub, so it
                                                        // is looked up through the captured hub manager when
                                                        // called. Nothing new begins over an active
                                                        // tutorial.
                                                        if (!tutorialsManager->IsTutorialActive()) {
                                                            tutorialsManager->BeginWhatIsDue();
                                                        }
                                                    }}});
    // The tutorials are created from the hub, which therefore has to be in place before them.
    tutorialsManager.emplace(tutorialsData, CreateTutorials(areaType, *tutorialHub));
    uiManager->Buttons().UpdateMapButton();  // they may have given an old player the map
}

void HubManagerBase::TellTutorials() {
    // InitTutorials must have run. The subscriptions and lambdas below hold on to this pointer, so
    // the manager must not be emplaced anew while they last.
    HubTutorialsManager* tutorials = &*tutorialsManager;
    subscriptions.Add(house->CharCapsuleSpawned, tutorials,
                      &HubTutorialsManager::OnGiftSequenceCapsulesSpawned);
    subscriptions.Add(house->CapsuleSlotUnlocked, tutorials,
                      [tutorials](House::CapsuleSpot&) { tutorials->OnCapsuleSlotUnlocked(); });
    subscriptions.Add(hubObjectsManager->GetFeedingStation().CharAte, tutorials,
                      &HubTutorialsManager::OnCharEatFood);
    subscriptions.Add(toysManager->PetEntered, tutorials, [tutorials] {
        tutorials->CheckAndTryExecuteTutorial(HubTutorials::ToyEnergyTutorial);
    });
    subscriptions.Add(toysManager->PetLeft, &*hint, &Hint::TryHide);  // the hand goes with the pet
    subscriptions.Add(toysManager->ToyInteracted, tutorials, &HubTutorialsManager::OnToyInteraction);
    subscriptions.Add(toysManager->ToyUnlocked, tutorials, &HubTutorialsManager::OnToyUnlock);
    // Goes through the hub manager and not straight to the tutorials, because UpdateToyTutorial
    // first asks which of them is concerned.
    subscriptions.Add(toysManager->GetEnergyUpdateHandler().BatteryStatusUpdated, this,
                      &HubManagerBase::UpdateToyTutorial);
    subscriptions.Add(uiManager->ShopPopupOpened, tutorials, &HubTutorialsManager::OnShopOpened);
    subscriptions.Add(uiManager->EnergyPopupClosed, this, &HubManagerBase::TryShowToyUseHint);
}

// ---- Energy

void HubManagerBase::UpdateToyTutorial(float) {
    // Checked only while shown, so a change of the battery alone does not bring this tutorial up.
    if (tutorialsManager->IsShown(HubTutorials::ToyEnergyTutorial)) {
        tutorialsManager->CheckAndTryExecuteTutorial(HubTutorials::ToyEnergyTutorial);
    }
    // The check acts on the tutorial and therefore stands last: it is reached only when the
    // tutorial is active and there is regular energy.
    if (tutorialsManager->IsTutorialCurrentlyActive(HubTutorials::RecurrentToyEnergyTutorial) &&
        SavedData::SavedDataManager::Instance().HubData().energy.HasRegularEnergy() &&
        tutorialsManager->CheckAndTryExecuteTutorial(HubTutorials::RecurrentToyEnergyTutorial)) {
        tutorialsManager->BeginWhatIsDue();  // others may have asked meanwhile
    }
}

// Tries three ways in turn: the toy energy tutorial, the energy popup, and the hint at the toys.
// If the popup opens, the hint follows when it closes, through the subscription in TellTutorials.
void HubManagerBase::ShowHowToGetEnergy() {
    // The second question catches a tutorial that is already active although the check returns
    // false; it too is started without its delay.
    if (tutorialsManager->CheckAndTryExecuteTutorial(HubTutorials::ToyEnergyTutorial) ||
        tutorialsManager->IsTutorialCurrentlyActive(HubTutorials::ToyEnergyTutorial)) {
        tutorialsManager->IgnoreDelayAndStartTutorial(HubTutorials::ToyEnergyTutorial);
    } else if (!uiManager->TryOpenEnergyPopup()) {
        TryShowToyUseHint();
    }
    if (hint->IsRunning()) {
        uiManager->ResetInactivityTimer();  // the hand that pointed at the button has been obeyed
    }
}

// Serves both the closing of the energy popup and the case where it could not open. The result is
// ignored, as there is nothing further to fall back on.
void HubManagerBase::TryShowToyUseHint() {
    tutorialsManager->CheckAndTryExecuteTutorial(HubTutorials::RecurrentToyEnergyTutorial);
}

}  // namespace HubArea
