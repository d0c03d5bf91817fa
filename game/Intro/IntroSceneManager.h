/*
 * Ties the title scene's parts together on top of SceneHandlerBase, which supplies the scene's
 * life cycle through the overrides. The parts are references set through FIELDS, and the manager
 * itself decides only when each of them acts.
 */
#pragma once

#include "game/Intro/IntroSceneAnimator.h"
#include "game/Intro/SkinsLoader.h"
#include "game/Intro/UIManager.h"
#include "game/Shared/Interface/Buttons/BaseUIButton.h"
#include "game/Shared/Scenes/SceneHandlerBase.h"
#include "game/Sound/Data/Soundtracks.h"

namespace Intro {

/// Runs the title scene. Play opens the area where the player was last; the back key closes the game.
class IntroSceneManager : public Shared::SceneHandlerBase {
public:
    FIELDS(IntroSceneManager, Shared::SceneHandlerBase, uiManager, skinsLoader, introSceneAnimator,
           soundtrackData, playButton)

protected:
    void OnEnabled() override;
    void OnDisabled() override;

    Shared::Scene SceneType() const override { return Shared::Scene::Intro; }
    // Gives the base class this scene's own loader.
    Shared::ICharSkinsLoader* CharSkinsLoader() override { return skinsLoader.Get(); }
    void OnBundlesLoaded() override;
    void HandleBackButtonClick() override;

private:
    // The animator has no update of its own and stands still without this one.
    void Update() override;
    void LoadGame();
    engine::Routine LoadWhenReady();

    engine::Ref<UIManager> uiManager;
    engine::Ref<SkinsLoader> skinsLoader;
    engine::Ref<IntroSceneAnimator> introSceneAnimator;
    engine::AssetRef<Sound::SceneSoundtrackData> soundtrackData;
    engine::Ref<Shared::BaseUIButton> playButton;

    // Kept so that LoadGame can tell whether an earlier press is still being served.
    engine::RoutineHandle sceneLoadRoutine;
};

}  // namespace Intro
