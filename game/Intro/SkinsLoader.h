#pragma once

#include "game/SkinManagement/CharSkinsLoaderBase.h"

namespace Intro {

/// For the title scene: has the pictures of the title's pets ready before they are seen.
class SkinsLoader : public SkinManagement::CharSkinsLoaderBase {
public:
    FIELDS(SkinsLoader, SkinManagement::CharSkinsLoaderBase)

protected:
    void LoadSkins() override;
    void UnloadSkins(Shared::Scene sceneToLoad) override;
};

}  // namespace Intro
