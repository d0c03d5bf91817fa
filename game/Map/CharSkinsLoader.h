#pragma once

#include "game/SkinManagement/CharSkinsLoaderBase.h"

namespace Map {

/// For the map: has the pictures of the grown pets ready that the player knows, which the progress bars and
/// the collection show. All pets of all areas would take too much memory.
class CharSkinsLoader : public SkinManagement::CharSkinsLoaderBase {
public:
    FIELDS(CharSkinsLoader, SkinManagement::CharSkinsLoaderBase)

protected:
    void LoadSkins() override;
    /// Keeps the pets of the area that the player goes to.
    void UnloadSkins(Shared::Scene sceneToLoad) override;
};

}  // namespace Map
