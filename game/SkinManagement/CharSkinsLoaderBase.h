#pragma once

#include <array>

#include "engine/objects/Component.h"
#include "game/Shared/Scenes/SceneLoader.h"
#include "game/SkinManagement/DressUp/DressUpSkinsManager.h"

namespace SkinManagement {

/// Brings the pictures of the pets that a scene shows, and lets them go when it ends. Every scene with pets
/// derives its own and initialises it when its bundles are there.
class CharSkinsLoaderBase : public engine::Component, public Shared::ICharSkinsLoader {
public:
    void Initialize();
    void HandleSkinsOnSceneChange(Shared::Scene sceneToLoad) override;

    FIELDS(CharSkinsLoaderBase, engine::Component)

protected:
    void OnCreated() override;

    /// Of grown pets, babies and capsules.
    static std::array<CharSkinsManager*, 3> AllManagers();

    /// Pictures that are not loaded here come when they are first seen.
    virtual void LoadSkins() = 0;
    /// Keeps what the next scene shows.
    virtual void UnloadSkins(Shared::Scene sceneToLoad) = 0;
};

}  // namespace SkinManagement
