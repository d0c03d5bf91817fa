#pragma once

#include "game/SkinManagement/CharSkinsLoaderBase.h"

namespace DressUp {

/// For the dress-up room: has the pictures of the pet ready that is going to be dressed.
class SkinsLoader : public SkinManagement::CharSkinsLoaderBase {
public:
    FIELDS(SkinsLoader, SkinManagement::CharSkinsLoaderBase)

protected:
    void LoadSkins() override;
    /// From now on no pet is on its way here.
    void UnloadSkins(Shared::Scene sceneToLoad) override;
};

}  // namespace DressUp
