#pragma once

#include "engine/base/Callback.h"
#include "engine/content/Scenes.h"
#include "game/Enums/Scene.h"
#include "game/Shared/LoadingScreen/LoadingScreenLayout.h"
#include "game/Sound/Data/UISounds.h"
#include "game/Utils/ValueLerp.h"

namespace Shared {

using namespace Enums;

/// The loading screen, behind which every change of the scene happens. A scene's loader shows it and changes
/// the scene; the handler of the next scene hides it once its world stands. Its colours and all that lies on
/// them come and go together, and are wholly seen for a moment before and after the change. It lives on the
/// object that is kept across scenes; the first one serves.
class TransitionController : public engine::Component {
public:
    /// Throws before the first scene that has one.
    static TransitionController& Instance();

    bool IsOverlayVisible() const { return root->IsSwitchedOn(); }

    /// Begins to read the scene behind it. Refused while it is up.
    void ShowLoadingScreen(Scene sceneToLoad, engine::Callback<void()> whenShown);
    /// False when it is not up or still fading.
    bool TryHideLoadingScreen(float delay = 0, engine::Callback<void()> whenStarted = {},
                              engine::Callback<void()> whenCompleted = {});
    /// Takes it away at once, and whoever waits for it waits in vain.
    void BreakOff();

    /// Changes to the scene that the screen was shown for, as soon as it is read.
    void LoadScene(Scene scene);

    FIELDS(TransitionController, engine::Component, root, fade, dots, hubLayout, clawLayout, dressUpLayout,
           loadingScreenHomeDataList, loadingScreenClawDataList, loadingScreenDressUpDataList, soundsPack,
           curtainSource)

protected:
    void OnCreated() override;

private:
    using DataList = std::vector<engine::AssetRef<LoadingScreenData>>;

    void Update() override;
    void PlayCurtainSound();
    void SetLayout(Scene scene);
    void ApplyLayout(LoadingScreenLayout& layout, DataList& list, HubAreaType area);
    void Fade(float from, float to, engine::Ease ease, float delay, Utils::ValueLerp::Callbacks callbacks);
    void SetAlpha(float alpha);

    static inline engine::Ref<TransitionController> instance;

    engine::Ref<engine::Object> root;
    engine::Ref<engine::Image> fade;
    engine::Ref<engine::Image> dots;
    engine::Ref<LoadingScreenLayout> hubLayout;
    engine::Ref<LoadingScreenLayout> clawLayout;
    engine::Ref<LoadingScreenLayout> dressUpLayout;
    DataList loadingScreenHomeDataList;  // in every list some for each area, which take turns
    DataList loadingScreenClawDataList;
    DataList loadingScreenDressUpDataList;
    engine::AssetRef<Sound::UISoundsPackData> soundsPack;
    engine::Ref<engine::AudioSource> curtainSource;  // is heard from one scene into the next

    engine::Ref<LoadingScreenLayout> activeLayout;
    std::shared_ptr<engine::SceneLoad> load;
    Utils::ValueLerp lerp;
    float dotTimer = 0;
    int coveredFrames = 0;  // since the next scene is there
};

}  // namespace Shared
