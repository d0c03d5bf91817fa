/*
 * Runs the home scene: records it as the player's current area on creation, fills battery and bars
 * from limits and saved data once the bundles are loaded, and leads back to the intro.
 */
#include "game/HubArea/HomeHubManager.h"

#include "game/SavedData/SavedDataManager.h"
#include "game/Shared/LoadingScreen/TransitionController.h"
#include "game/Sound/Sounds.h"

namespace HubArea {

using SavedData::SavedDataManager;

void HomeHubManager::OnCreated() {
    SceneHandlerBase::OnCreated();
    SavedDataManager::Instance().PlayerData().SetCurrentArea(Enums::HubAreaType::Home);
}

void HomeHubManager::OnBundlesLoaded() {
    skinsLoader->Initialize();
    const SavedData::PlayerDataManager& player = SavedDataManager::Instance().PlayerData();
    battery->Init(maxEnergy);
    for (const auto& bar : {coinsBar, materialsBar}) {
        bar->SetInteractable(false);  // there is no shop to go to
    }
    coinsBar->SetAmount(player.Coins());
    materialsBar->SetAmount(player.Materials());
    constexpr int MUSIC_TRACK = 0;
    Sound::PlayBackgroundTracks(soundtrackData, MUSIC_TRACK);
    Sound::SoundManager::Instance().FadeInSfx();
    // Comes last, so that the bars already show their amounts when the screen is asked to go.
    Shared::TransitionController::Instance().TryHideLoadingScreen();
}

void HomeHubManager::HandleBackButtonClick() {
    GetSceneLoader().LoadScene(Shared::Scene::Intro, false);
}

}  // namespace HubArea
