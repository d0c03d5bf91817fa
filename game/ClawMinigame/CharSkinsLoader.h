#pragma once

#include "game/SkinManagement/CharSkinsLoaderBase.h"

namespace ClawMinigame {

/// For the claw machine: has the pictures of the pets beside the claws ready, and of those in the capsules.
class CharSkinsLoader : public SkinManagement::CharSkinsLoaderBase {
public:
    FIELDS(CharSkinsLoader, SkinManagement::CharSkinsLoaderBase)

protected:
    void LoadSkins() override;
    void UnloadSkins(Shared::Scene sceneToLoad) override;
};

}  // namespace ClawMinigame
