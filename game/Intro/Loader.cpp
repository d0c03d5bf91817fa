#include "game/Intro/Loader.h"

#include "engine/app/Application.h"
#include "engine/app/Screen.h"
#include "engine/base/Time.h"
#include "game/Tracking/TrackingManager.h"
#include "game/Utils/TempDataManager.h"

namespace Intro {

namespace {

constexpr Enums::Scene SCENE_TO_LOAD = Enums::Scene::Intro;
constexpr float READ_PROGRESS = 0.9f;  // where a load stops until it is allowed to change the scene
constexpr float JINGLE_SECONDS = 3;

}  // namespace

void Loader::OnCreated() {
    engine::Application::SetFrameRate(engine::Screen::RefreshRate());
    barFill->fillAmount = 0;
    barHolder->SetActive(false);
    jingle->Play();
    const auto& data = introSkeleton->Data();
    const auto idle = data ? data->FindAnimation(idleAnimation) : nullptr;
    if (idle && introSkeleton->Play(startAnimation)) {
        introSkeleton->Animations().Queue(0, idle, true)->Started.Subscribe(this, &Loader::ShowLoader);
    } else {
        ShowLoader();  // nobody may wait for a greeting that never comes
    }
}

void Loader::ShowLoader() {
    barHolder->SetActive(true);
    StartRoutine(StartLoading());
}

engine::Routine Loader::StartLoading() {
    co_yield engine::NextFrame;
    load = engine::Scenes::LoadInBackground(engine::NameOf(SCENE_TO_LOAD));
}

void Loader::Update() {
    if (!load || load->IsAllowed()) {
        return;
    }
    const float progress = engine::Clamp01(load->Progress() / READ_PROGRESS);
    // The bar creeps while the scene is read, and then closes in on full.
    timer = (progress < 1 ? 0 : timer) + engine::Time::Delta();
    barFill->fillAmount += engine::Clamp01(timer) * (progress - barFill->fillAmount);
    if (barFill->fillAmount >= 1) {
        OnProgressBarDone();
    }
}

void Loader::OnProgressBarDone() {
    jingle->Owner().KeepAcrossScenes();  // it ends after the scene has changed
    jingle->Owner().Destroy(JINGLE_SECONDS);
    load->Allow();
    Tracking::TrackingManager::TrackPreviousScene(Enums::Scene::VarnIntro);
    Utils::TempDataManager::Instance().currentScene = SCENE_TO_LOAD;
}

}  // namespace Intro
