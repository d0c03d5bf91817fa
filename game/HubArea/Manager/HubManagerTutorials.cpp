#include "game/HubArea/Manager/HubManagerBase.h"
#include "game/SavedData/HubDataManagerBase.h"

// What the tutorials need from the hub, and what they are told.

namespace HubArea {

void HubManagerBase::InitTutorials() {
    const auto energyData = hubDataHolder->EnergyAccumulationData();
    const auto isAnythingShown = [this] {
        return sequenceManager->IsAnySequencePlaying() || uiManager->IsCelebrating() ||
               admiration.IsRunning() || pombitsManager->IsBirthShown();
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
                                    .matchScheme = *matchScheme,
                                    .initialEnergyAccumulation = energyData->initialEnergyAccumulation,
                                    .isAnythingShown = {this, isAnythingShown},
                                    .beginOthers = {this, [this] {
                                                        if (!tutorialsManager->IsTutorialActive()) {
                                                            tutorialsManager->BeginWhatIsDue();
                                                        }
                                                    }}});
    tutorialsManager.emplace(tutorialsData, CreateTutorials(areaType, *tutorialHub));
    uiManager->Buttons().UpdateMapButton();  // they may have given an old player the map
}

void HubManagerBase::TellTutorials() {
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
    subscriptions.Add(toysManager->PetLeft, this, &HubManagerBase::MoveToyUseHint);
    subscriptions.Add(toysManager->ToyInteracted, tutorials, &HubTutorialsManager::OnToyInteraction);
    subscriptions.Add(toysManager->ToyUnlocked, tutorials, &HubTutorialsManager::OnToyUnlock);
    subscriptions.Add(toysManager->GetEnergyUpdateHandler().BatteryStatusUpdated, this,
                      &HubManagerBase::UpdateToyTutorial);
    subscriptions.Add(uiManager->ShopPopupOpened, tutorials, &HubTutorialsManager::OnShopOpened);
    subscriptions.Add(uiManager->EnergyPopupClosed, this, &HubManagerBase::TryShowToyUseHint);
}

// ---- Energy

void HubManagerBase::UpdateToyTutorial(float) {
    if (tutorialsManager->IsTutorialCurrentlyActive(HubTutorials::RecurrentToyEnergyTutorial) &&
        SavedData::SavedDataManager::Instance().HubData().energy.HasRegularEnergy() &&
        tutorialsManager->CheckAndTryExecuteTutorial(HubTutorials::RecurrentToyEnergyTutorial)) {
        tutorialsManager->BeginWhatIsDue();  // others may have asked meanwhile
    }
}

void HubManagerBase::ShowHowToGetEnergy() {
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

void HubManagerBase::SendBoltToToy() {
    constexpr float FLIGHT_TIME = 0.6f;
    constexpr float SCALE = 0.5f;
    const bool isFloorSeen = !uiManager->IsAnyPopupOpen() && !sequenceManager->IsAnySequencePlaying();
    Toys::ToyBase* toy = isFloorSeen ? toysManager->FindToyInView() : nullptr;
    if (const auto trail = toy ? fxManager->TryGetAvailableTrail() : std::nullopt) {
        const engine::RectTransform& claw = uiManager->Buttons().Claw().GetRect();
        const Effects::TrailHandle bolt =
            fxManager->SpawnCustomTrail(*trail, claw, toy->GetCenterPosition(), FLIGHT_TIME);
        bolt->SetScale(SCALE);
        bolt->Completed.Subscribe(toy, [this, toy](auto&&...) { toysManager->LetCall(*toy); });
        // At an end of the area there may be no toy in view: the player sees where the bolt goes.
        gameCamera->MoveCameraToX(
            gameCamera->GetPositionBeside(toy->GetCenterPosition().x, gameCamera->GetCameraPos().x));
    }
}

// The hand goes with the pet. It comes back for another one when the player still needs it.
void HubManagerBase::MoveToyUseHint(Toys::ToyBase& emptied) {
    constexpr float PAUSE = 10;
    hint->TryHide(emptied);
    engine::Tween::Call(this, PAUSE, [this] {
        if (tutorialsManager->IsTutorialCurrentlyActive(HubTutorials::RecurrentToyEnergyTutorial) &&
            !hint->IsRunning() && !inputManager->IsDragging() && !uiManager->IsAnyPopupOpen()) {
            TryShowToyUseHint();
        }
    });
}

void HubManagerBase::TryShowToyUseHint() {
    tutorialsManager->CheckAndTryExecuteTutorial(HubTutorials::RecurrentToyEnergyTutorial);
}

}  // namespace HubArea
