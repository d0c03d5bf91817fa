/*
 * Leads the title scene from loaded bundles to the player's area. OnBundlesLoaded sets up sound,
 * skins and pets in that order; Update then drives the animator each frame. A press on Play goes
 * through LoadGame into a routine that waits for the overlay to vanish before it changes the
 * scene.
 */
#include "game/Intro/IntroSceneManager.h"

#include "engine/app/Application.h"
#include "framework/Base/Indicators.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Shared/LoadingScreen/TransitionController.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/EnumConverter.h"

namespace Intro {

using Varnholt::IndicatorType;

void IntroSceneManager::OnEnabled() {
    SceneHandlerBase::OnEnabled();
    playButton->Clicked.Subscribe(this, &IntroSceneManager::LoadGame);
}

void IntroSceneManager::OnDisabled() {
    SceneHandlerBase::OnDisabled();
    playButton->Clicked.Unsubscribe(this);
}

void IntroSceneManager::Update() {
    introSceneAnimator->UpdateManually();
}

void IntroSceneManager::OnBundlesLoaded() {
    Shared::TransitionController::Instance().TryHideLoadingScreen();
    const auto isOn = [](IndicatorType type) {
        return Varnholt::IndicatorManager::GetController(type).IsOn();
    };
    // The levels are set from the saved switches before the music starts, so it begins as the
    // player left it.
    Sound::SoundManager::Instance().InitSoundLevels(isOn(IndicatorType::Sounds), isOn(IndicatorType::Music));
    constexpr int MUSIC_TRACK = 0;
    Sound::PlayBackgroundTracks(soundtrackData, MUSIC_TRACK);
    // The skins go before the animator, which puts clothes on the pets at once.
    skinsLoader->Initialize();
    introSceneAnimator->Initialize();
    constexpr float PULSE_TIME = 0.7f;
    playButton->PlayPulsateAnimation(PULSE_TIME, PULSE_TIME, true);
}

void IntroSceneManager::LoadGame() {
    // While the routine waits, further presses start no second load and make no sound.
    if (!sceneLoadRoutine.IsRunning()) {
        sceneLoadRoutine = StartRoutine(LoadWhenReady());
        Sound::PlaySound(Sound::UISounds::Click, uiManager->SoundsPack());
    }
}

engine::Routine IntroSceneManager::LoadWhenReady() {
    // Looks again once a frame; the area is read only after the wait.
    while (Shared::TransitionController::Instance().IsOverlayVisible()) {
        co_yield engine::NextFrame;
    }
    const auto area = SavedData::SavedDataManager::Instance().PlayerData().CurrentArea();
    GetSceneLoader().LoadScene(Utils::SceneFromHub(area), false);
}

void IntroSceneManager::HandleBackButtonClick() {
    engine::Application::Quit();
}

}  // namespace Intro
