/*
 * Builds the hub's tutorials, passes events of the house, toys, feeding station and interface on
 * to them, and chooses what to show a player who needs energy. InitTutorials() has to run first,
 * because the other methods use tutorialsManager without checking that it is there.
 * TellTutorials() and IgnoreTutorials() are a pair: what one subscribes, the other removes under
 * the same owner. Some events go straight to the tutorials manager, others pass through this
 * class, which first looks at the saved energy or handles the hint.
 */
#include "game/HubArea/HubManagerBase.h"

// What the tutorials need from the hub, and what they are told.

namespace HubArea {

// Everything is handed over by dereferencing, so the scene's parts must be set and
// occupiableObjectsMediator must already be constructed.
void HubManagerBase::InitTutorials() {
    const auto energyData = hubDataHolder->EnergyAccumulationData();
    // The question about running sequences is a callback and not a stored value, so each call
    // gives the state of that moment. It captures this manager, which therefore has to outlive its
    // use.
    tutorialHub.emplace(TutorialHub{
        .host = *this,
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
        .isAnySequencePlaying = {this, [this] { return sequenceManager->IsAnySequencePlaying(); }}});
    // Comes second because CreateTutorials() takes the hub that was filled just above.
    tutorialsManager.emplace(tutorialsData, CreateTutorials(areaType, *tutorialHub));
}

void HubManagerBase::TellTutorials() {
    // A plain pointer to the object inside the optional. It serves as the owner of subscriptions
    // and is captured by lambdas, so IgnoreTutorials() must run before that object is destroyed.
    HubTutorialsManager* tutorials = &*tutorialsManager;
    house->CharCapsuleSpawned.Subscribe(tutorials, &HubTutorialsManager::OnGiftSequenceCapsulesSpawned);
    house->CapsuleSlotUnlocked.Subscribe(
        tutorials, [tutorials](House::CapsuleSpot&) { tutorials->OnCapsuleSlotUnlocked(); });
    hubObjectsManager->GetFeedingStation().CharAte.Subscribe(tutorials, &HubTutorialsManager::OnCharEatFood);
    toysManager->PetEntered.Subscribe(
        tutorials, [tutorials] { tutorials->CheckAndTryExecuteTutorial(HubTutorials::ToyEnergyTutorial); });
    toysManager->PetLeft.Subscribe(this, [this](Toys::ToyBase& toy) { hint->TryHide(toy); });
    toysManager->ToyInteracted.Subscribe(tutorials, &HubTutorialsManager::OnToyInteraction);
    toysManager->ToyUnlocked.Subscribe(tutorials, &HubTutorialsManager::OnToyUnlock);
    toysManager->GetEnergyUpdateHandler().BatteryStatusUpdated.Subscribe(this,
                                                                         &HubManagerBase::UpdateToyTutorial);
    uiManager->ShopPopupOpened.Subscribe(tutorials, &HubTutorialsManager::OnShopOpened);
    // Completes the path that ShowHowToGetEnergy() begins: when it opens the popup it shows no
    // hint, and the hint is tried once the popup has closed.
    uiManager->EnergyPopupClosed.Subscribe(this, &HubManagerBase::TryShowToyUseHint);
}

// The owner given here must be the one used to subscribe: this manager for PetLeft,
// BatteryStatusUpdated and EnergyPopupClosed, the tutorials manager for the rest. A new
// subscription above needs its counterpart here.
void HubManagerBase::IgnoreTutorials() {
    HubTutorialsManager* tutorials = &*tutorialsManager;
    house->CharCapsuleSpawned.Unsubscribe(tutorials);
    house->CapsuleSlotUnlocked.Unsubscribe(tutorials);
    hubObjectsManager->GetFeedingStation().CharAte.Unsubscribe(tutorials);
    toysManager->PetEntered.Unsubscribe(tutorials);
    toysManager->PetLeft.Unsubscribe(this);
    toysManager->ToyInteracted.Unsubscribe(tutorials);
    toysManager->ToyUnlocked.Unsubscribe(tutorials);
    toysManager->GetEnergyUpdateHandler().BatteryStatusUpdated.Unsubscribe(this);
    uiManager->ShopPopupOpened.Unsubscribe(tutorials);
    uiManager->EnergyPopupClosed.Unsubscribe(this);
}

void HubManagerBase::DisableManager() {
    Owner().SetActive(false);
    tutorialsManager->OnGameExit();
}

void HubManagerBase::LoadMap() {
    GetSceneLoader().LoadScene(Shared::Scene::Map, true);
    tutorialsManager->OnStartedLoadingMap();
}

// ---- Energy

void HubManagerBase::UpdateToyTutorial(float) {
    // The amount that the event carries is ignored; the saved data tells whether there is regular
    // energy. Without an active recurrent tutorial nothing happens.
    if (tutorialsManager->IsTutorialCurrentlyActive(HubTutorials::RecurrentToyEnergyTutorial) &&
        SavedData::SavedDataManager::Instance().HubData().energy.HasRegularEnergy()) {
        tutorialsManager->CheckAndTryExecuteTutorial(HubTutorials::RecurrentToyEnergyTutorial);
    }
}

void HubManagerBase::ShowHowToGetEnergy() {
    // The second question is asked only if the first call did not execute the tutorial, and
    // catches one that is already active. In both cases its delay is skipped, and neither popup
    // nor hint is tried.
    if (tutorialsManager->CheckAndTryExecuteTutorial(HubTutorials::ToyEnergyTutorial) ||
        tutorialsManager->IsTutorialCurrentlyActive(HubTutorials::ToyEnergyTutorial)) {
        tutorialsManager->IgnoreDelayAndStartTutorial(HubTutorials::ToyEnergyTutorial);
    } else if (!uiManager->TryOpenEnergyPopup()) {
        TryShowToyUseHint();
    }
}

void HubManagerBase::TryShowToyUseHint() {
    tutorialsManager->CheckAndTryExecuteTutorial(HubTutorials::RecurrentToyEnergyTutorial);
}

}  // namespace HubArea
