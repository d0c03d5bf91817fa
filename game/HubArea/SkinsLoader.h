#pragma once

#include "game/SkinManagement/CharSkinsLoaderBase.h"

namespace HubArea {

/// Has the pictures of an area's pets ready and keeps those that the next scene shows too.
class SkinsLoader : public SkinManagement::CharSkinsLoaderBase {
public:
    FIELDS(SkinsLoader, SkinManagement::CharSkinsLoaderBase)

protected:
    void LoadSkins() override;
    void UnloadSkins(Shared::Scene sceneToLoad) override;
};

}  // namespace HubArea
