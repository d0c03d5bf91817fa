#pragma once

#include "game/SkinManagement/CharSkinsLoaderBase.h"

namespace HubArea {

/// For the hub: has the pictures of an area's pets ready and keeps those that the next scene shows too.
class SkinsLoader : public SkinManagement::CharSkinsLoaderBase {
public:
    /// For the collection, which shows the grown pets of all areas: begins to load those from elsewhere when
    /// it is open, and lets them go when it has closed.
    static void PrepareOtherAdults();
    static void ReleaseOtherAdults();

    FIELDS(SkinsLoader, SkinManagement::CharSkinsLoaderBase)

protected:
    void LoadSkins() override;
    void UnloadSkins(Shared::Scene sceneToLoad) override;
};

}  // namespace HubArea
