/*
 * Decides what follows a finished grab and takes the player out of the machine. PrepareNextTurn
 * gives the verdict, and ProcessGrabSequenceEndAction carries it out, either unlocking the
 * controls or booking a departure with ExitGame. A booked departure waits in pendingExit; while
 * that runs, ExitGame books no second one and GrabItems starts nothing. The energy reward can call
 * it off, and then has to undo what PrepareForSceneLoad shut down.
 */
#include "engine/interface/TapSeries.h"
#include "framework/Base/SavedData.h"
#include "game/ClawMinigame/GameManager.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/IAPSavedDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/EnumConverter.h"
#include "game/Utils/TempDataManager.h"

namespace ClawMinigame {

using Shared::Scene;

namespace {

SavedData::HubDataManagerBase& Hub() {
    return SavedData::SavedDataManager::Instance().HubData();
}

}  // namespace

// ---- How it goes on

bool GameManager::IsRefillRequired() const {
    // The machine counts as played out once it holds neither eggs nor cloths, whatever else still
    // lies in it.
    return gameMode != GameMode::Debug && !itemsManager->IsAnyItemOfTypeExists(ItemType::Egg) &&
           !itemsManager->IsAnyItemOfTypeExists(ItemType::Cloth);
}

GameManager::GrabSequenceEndAction GameManager::PrepareNextTurn() {
    using enum GrabSequenceEndAction;
    const bool isRefillRequired = IsRefillRequired();
    if (claws->Current().RemainingTurns() > 0) {
        if (!isRefillRequired) {
            return Continue;
        }
        // The claw in play has turns but nothing worth grabbing. A power-up claw with 2 turns left
        // still leads to Exit if the basic claw has 0, since the verdict rests on the basic claw
        // alone.
        return basicClaw->RemainingTurns() > 0 ? Reload : Exit;
    }
    // Energy that has built up in the hub goes to the basic claw before anything is given up, but
    // not for a machine that is played out.
    if (!isRefillRequired && Hub().energy.HasRegularEnergy()) {
        basicClaw->SetRemainingTurnsCount(Hub().energy.AccumulatedEnergy());
        claws->TrySet(*basicClaw, ClawMode::Default);
        return Continue;
    }
    if (claws->IsInPlay(ClawType::BasicClaw)) {
        return ExitWithDelay;
    }
    // A power-up claw has run out, so the basic claw takes over with the turns it has kept; if it
    // can't be set, the visit ends.
    if (!claws->TrySet(*basicClaw, ClawMode::Default, true)) {
        return Exit;
    }
    return isRefillRequired ? Reload : Continue;
}

void GameManager::ProcessGrabSequenceEndAction() {
    constexpr float BASIC_CLAW_DELAY_ON_EXIT = 3;
    const Scene hub = Utils::SceneFromHub(area);
    // This has to come before PrepareNextTurn, which does more than answer: it may hand out turns
    // and swap claws.
    if (pendingExit.IsRunning()) {
        return;
    }
    switch (PrepareNextTurn()) {
        case GrabSequenceEndAction::Exit:
            ExitGame({.scene = hub, .isOfferingEnergy = IsAdPopupEnabled()});
            break;
        case GrabSequenceEndAction::ExitWithDelay:
            basicClaw->PlayExhaustedAnimation();
            backgroundController->Spectators().WaveGoodbye();
            ExitGame(
                {.scene = hub, .delay = BASIC_CLAW_DELAY_ON_EXIT, .isOfferingEnergy = IsAdPopupEnabled()});
            break;
        case GrabSequenceEndAction::Reload:
            // The refill is counted before the scene loads itself again, so the new round already
            // finds the raised number.
            Hub().SetClawMinigameRefills(Hub().ClawMinigameRefills() + 1);
            claws->Current().Activate(false);
            ExitGame({.scene = Scene::ClawMinigame});
            break;
        case GrabSequenceEndAction::Continue:
            // Takes back what GrabItems switched on or locked for the grab.
            itemsManager->TogglePhysics(false, 0);
            uiManager->UpdatePowerUpAdButtonState(basicClaw->RemainingTurns());
            uiManager->TogglePowerUpButtonsInteraction(true);
            uiManager->ToggleButtonInteraction(ButtonType::PowerUpAd, true);
            break;
    }
}

// ---- Rewards of ads

void GameManager::RechargeClawAndContinueGame(int energy) {
    // First of all the booked exit must go, or it would still load the hub in the middle of the
    // new turns.
    pendingExit.Kill();
    itemsManager->Reinitialize();
    backgroundController->ToggleTouchListener(true);
    claws->Clear();
    basicClaw->SetRemainingTurnsCount(energy);
    basicClaw->PlayFlashColorAnimation();
    claws->TrySet(*basicClaw, ClawMode::Default);
    LockClawUntilRewardIsShown();
    uiManager->ToggleButtonInteraction(ButtonType::Home, true);
    uiManager->ToggleButtonInteraction(ButtonType::PowerUpAd, true);
    uiManager->TogglePowerUpButtonsInteraction(true);
}

void GameManager::HandlePowerUpAdReward() {
    // If the claw is hanging there already, its turns are set to the stored amount, not added to
    // it, and the new mode makes SpendTurn charge the store from now on.
    if (claws->IsInPlay(adLockedPowerUpType)) {
        claws->Current().SetRemainingTurnsCount(
            SavedData::SavedDataManager::Instance().StoreData().GetClawPowerUpData().Get(
                adLockedPowerUpType));
        claws->SetMode(ClawMode::IAPPowerUp);
    } else {
        SetPowerUpClawOrResetClaw(adLockedPowerUpType);
    }
    LockClawUntilRewardIsShown();
}

// ---- The end

bool GameManager::IsAdPopupEnabled() const {
    const bool isFirstVisit = Varnholt::SavedData::Launch().sessionNumber <= 1 &&
                              !Utils::TempDataManager::Instance().hasPlayedClawGameThisSession;
    return !isFirstVisit && !IsRefillRequired();
}

void GameManager::ExitGame(const Exit& exit) {
    constexpr float INITIAL_DELAY_ON_EXIT = 0.45f;
    if (pendingExit.IsRunning()) {
        return;
    }
    // Shuts the controls at once rather than after the delay, so nothing can be started while the
    // exit waits.
    PrepareForSceneLoad();
    // The exit is copied into the callback because the caller's object is gone by then. An
    // exhausted basic claw leaves after 3 + 0.45 = 3.45 seconds.
    pendingExit = engine::Tween::Call(this, exit.delay + INITIAL_DELAY_ON_EXIT, [this, exit] {
        engine::TapSeries::Answer({});  // whoever taps on means the claw
        if (!exit.isOfferingEnergy || !uiManager->TryOpenEnergyPopup()) {
            GetSceneLoader().LoadScene(exit.scene, exit.isAdShown);
        }
    });
}

void GameManager::ExitGameInterrupted() {
    if (!pendingExit.IsRunning()) {
        ExitGame({.scene = Utils::SceneFromHub(area), .isAdShown = true});
        claws->Current().Activate(false);  // which may still bring prizes
    }
}

void GameManager::LoadHubScene() {
    GetSceneLoader().LoadScene(Utils::SceneFromHub(area), true);
}

// Each press undoes one layer: first open popups, then the inventory, and the game itself last.
void GameManager::HandleBackButtonClick() {
    if (uiManager->Buttons().IsPressingAnyButton()) {
        return;
    }
    if (uiManager->Popups().IsAnyPopupOpen()) {
        uiManager->Popups().CloseAllPopups(true);
    } else if (!uiManager->TryCloseInventory()) {
        ExitGameInterrupted();
    }
}

void GameManager::PrepareForSceneLoad() {
    itemsManager->ClearState();
    backgroundController->ToggleTouchListener(false);
    uiManager->ToggleButtonInteraction(ButtonType::Home, false);
    uiManager->ToggleButtonInteraction(ButtonType::PowerUpAd, false);
    Sound::PlaySound(Sound::ClawGameSound::Exit, soundsPack);
}

void GameManager::UnloadDataAndSaveLevel() {
    Owner().SetActive(false);
    inventory.KeepForReload();
    levelHandler->SaveLevel();
}

// The prizes went into the hub's box as they were won.
void GameManager::FinishVisit() {
    InventoryItemsTracker::Forget();
    Utils::TempDataManager::Instance().hasReturnedFromClawGame = true;
    // Ends the exception for the first visit in IsAdPopupEnabled, so the next visit of this
    // session may offer energy.
    Utils::TempDataManager::Instance().hasPlayedClawGameThisSession = true;
}

}  // namespace ClawMinigame
