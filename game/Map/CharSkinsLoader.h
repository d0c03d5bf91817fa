#pragma once

#include "game/SkinManagement/CharSkinsLoaderBase.h"

namespace Map {

/// Has the pictures of all areas' pets ready, for the progress bars and the collection.
class CharSkinsLoader : public SkinManagement::CharSkinsLoaderBase {
public:
    FIELDS(CharSkinsLoader, SkinManagement::CharSkinsLoaderBase)

protected:
    void LoadSkins() override;
    /// Keeps the pets of the area that the player goes to.
    void UnloadSkins(Shared::Scene sceneToLoad) override;
};

}  // namespace Map
