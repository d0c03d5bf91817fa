#pragma once

#include <optional>

#include "engine/base/Subscriptions.h"
#include "engine/objects/Component.h"
#include "game/Shared/Scenes/SceneLoader.h"

namespace Shared {

/// Runs one scene. Every scene but the first has exactly one handler: it waits for the scene's bundles,
/// builds the world when they are there, and answers the device's back key. Steps that a handler adds come
/// after those here.
class SceneHandlerBase : public engine::Component {
public:
    SceneLoader& GetSceneLoader() { return *sceneLoader; }

    FIELDS(SceneHandlerBase, engine::Component)

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override { subscriptions.End(); }
    void OnStarted() override;

    virtual Scene SceneType() const = 0;
    virtual ICharSkinsLoader* CharSkinsLoader() { return nullptr; }

    /// The place to build the world and, in the end, to hide the loading screen.
    virtual void OnBundlesLoaded() = 0;
    /// Not while the loading screen or an ad is up.
    virtual void HandleBackButtonClick() = 0;

    engine::Subscriptions subscriptions;  // what the handler hears while it is enabled

private:
    std::optional<SceneLoader> sceneLoader;
};

}  // namespace Shared
