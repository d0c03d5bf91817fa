#include "game/Shared/LoadingScreen/TransitionController.h"

#include "engine/app/Application.h"
#include "engine/base/Log.h"
#include "engine/base/Memory.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/EnumConverter.h"
#include "game/Utils/GlobalMessage.h"
#include "game/Utils/TempDataManager.h"

namespace Shared {

namespace {

constexpr float FADE_TIME = 0.55f;
constexpr float ANIMATION_INTERVAL = 0.45f;
constexpr int MOST_COVERED_FRAMES = 600;  // before the log asks who forgot to show the scene

// The screen moves on by a fixed step for each frame, so that a slow frame slows it down instead of skipping.
float UpdateInterval() {
    constexpr float MIN_UPDATE_INTERVAL = 0.00834f;
    constexpr float MAX_UPDATE_INTERVAL = 0.1f;
    return std::clamp(1 / static_cast<float>(engine::Application::FrameRate()), MIN_UPDATE_INTERVAL,
                      MAX_UPDATE_INTERVAL);
}

}  // namespace

TransitionController& TransitionController::Instance() {
    return *instance;
}

void TransitionController::OnCreated() {
    if (!instance) {
        instance = this;
    }
}

void TransitionController::Update() {
    lerp.UpdateManually();
    if (!IsOverlayVisible()) {
        return;
    }
    activeLayout->Run(UpdateInterval());
    if (lerp.IsLerping() && !lerp.IsDelayed()) {
        return;
    }
    if (load->IsDone() && ++coveredFrames == MOST_COVERED_FRAMES) {
        engine::LogWarning("The scene {} still stands behind the loading screen", engine::Scenes::Current());
    }
    if (dotTimer >= ANIMATION_INTERVAL) {
        dotTimer = 0;
        activeLayout->AnimateStep();
    }
    dotTimer += UpdateInterval();
}

void TransitionController::ShowLoadingScreen(Scene sceneToLoad, engine::Callback<void()> whenShown) {
    if (IsOverlayVisible()) {
        engine::LogWarning("Loading screen already visible!");
        return;
    }
    load = engine::Scenes::LoadInBackground(engine::NameOf(sceneToLoad));
    Utils::GlobalMessage::Hide();
    SetLayout(sceneToLoad);
    root->SetActive(true);
    activeLayout->BeginRunning();
    PlayCurtainSound();
    dotTimer = ANIMATION_INTERVAL;
    coveredFrames = 0;
    SetAlpha(0);
    const auto stand = [this, whenShown] { Fade(1, 1, engine::Ease::Linear, 0, {.completed = whenShown}); };
    Fade(0, 1, engine::Ease::OutSine, 0,
         {.updated = {this, &TransitionController::SetAlpha}, .completed = {this, stand}});
}

// All other effects fade with their scene. Its own source is past that, so it has to look at the player's
// switch.
void TransitionController::PlayCurtainSound() {
    if (engine::Sound::Gain(Sound::MixerGroup::UI) > 0) {
        curtainSource->clip = Sound::PickClip(Sound::UISounds::LoadingTransition, soundsPack);
        curtainSource->Play();
    }
}

bool TransitionController::TryHideLoadingScreen(float delay, engine::Callback<void()> whenStarted,
                                                engine::Callback<void()> whenCompleted) {
    if (!IsOverlayVisible()) {
        return false;
    }
    if (lerp.IsLerping()) {
        engine::LogWarning("Loading screen is already being hidden!");
        return false;
    }
    const auto finish = [this, whenCompleted] {
        activeLayout->ClearData();
        root->SetActive(false);
        whenCompleted();
    };
    const auto hide = [this, finish] {
        engine::Memory::GiveBack();  // the old scene has gone, and the pictures of this one are on the chip
        Fade(1, 0, engine::Ease::Linear, 0,
             {.updated = {this, &TransitionController::SetAlpha}, .completed = {this, finish}});
    };
    const auto begin = [this, whenStarted] {
        activeLayout->Leave(2 * FADE_TIME);
        whenStarted();
    };
    Fade(1, 1, engine::Ease::Linear, delay, {.started = {this, begin}, .completed = {this, hide}});
    return true;
}

void TransitionController::BreakOff() {
    if (IsOverlayVisible()) {
        lerp = {};
        activeLayout->ClearData();
        root->SetActive(false);
    }
}

void TransitionController::LoadScene(Scene scene) {
    Utils::TempDataManager::Instance().currentScene = scene;
    load->Allow();
}

void TransitionController::SetLayout(Scene scene) {
    const HubAreaType currentArea = SavedData::SavedDataManager::Instance().PlayerData().CurrentArea();
    if (scene == Scene::DressUp) {
        ApplyLayout(*dressUpLayout, loadingScreenDressUpDataList, currentArea);
    } else if (const auto area = Utils::HubFromScene(scene)) {
        ApplyLayout(*hubLayout, loadingScreenHomeDataList, *area);
    } else {
        ApplyLayout(*clawLayout, loadingScreenClawDataList, currentArea);
    }
}

void TransitionController::ApplyLayout(LoadingScreenLayout& layout, DataList& list, HubAreaType area) {
    const auto first = std::ranges::find(list, area, [](const auto& each) { return each->area; });
    if (first == list.end()) {
        throw std::runtime_error("The loading screen has nothing for " + engine::NameOf(area));
    }
    std::rotate(first, first + 1, list.end());  // next time it is another one's turn
    const LoadingScreenData& data = *list.back();
    activeLayout = layout;
    layout.ApplyData(data);
    for (const auto& each : {hubLayout, clawLayout, dressUpLayout}) {
        each->Owner().SetActive(each == activeLayout);
    }
    fade->look.Set("_Color1", ToLook(data.topGradientColor));
    fade->look.Set("_Color2", ToLook(data.bottomGradientColor));
}

void TransitionController::Fade(float from, float to, engine::Ease ease, float delay,
                                Utils::ValueLerp::Callbacks callbacks) {
    lerp.StartLerp(from, to, FADE_TIME, delay, UpdateInterval(), ease, std::move(callbacks));
}

void TransitionController::SetAlpha(float alpha) {
    fade->color.a = alpha;
    dots->color.a = alpha;
    activeLayout->SetImageAlpha(alpha);
}

}  // namespace Shared
