#pragma once

#include "engine/base/Event.h"
#include "game/Enums/Scene.h"

namespace Shared {

using Enums::Scene;

/// Lets the pets' pictures of a scene go when it ends. Each scene that shows pets has one.
class ICharSkinsLoader {
public:
    virtual ~ICharSkinsLoader() = default;
    virtual void HandleSkinsOnSceneChange(Scene sceneToLoad) = 0;
};

/// The only way from one scene to another: behind the loading screen, with an ad in between when one is
/// wanted and ready. Its scene's handler owns it.
class SceneLoader : public engine::Tracked {
public:
    engine::Event<void()> LoadingScreenActivated;  // the change has begun
    engine::Event<void()> LoadingScreenShown;      // nothing of the scene is seen any more
    engine::Event<void()> SceneTracked;            // only when the next scene is another one

    SceneLoader(Scene currentScene, ICharSkinsLoader* charSkinsLoader)
        : currentScene(currentScene), charSkinsLoader(charSkinsLoader) {}

    /// Does nothing while the loading screen is up, so a second tap changes nothing.
    void LoadScene(Scene newSceneToLoad, bool showForcedAd);
    bool IsLeaving() const { return isLeaving; }

private:
    void OnLoadingScreenShown();
    bool TryShowForcedAd();
    void SwitchScene();

    Scene currentScene;
    ICharSkinsLoader* charSkinsLoader;
    Scene sceneToLoad{};
    bool isForcedAdWanted = false;
    bool isLeaving = false;
};

}  // namespace Shared
