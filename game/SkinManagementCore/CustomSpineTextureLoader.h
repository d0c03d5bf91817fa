#pragma once

#include <unordered_map>

#include "engine/skeleton/PageLoader.h"

namespace SkinManagementCore {

/// Gives a kind of skeleton its pictures when they are first seen and takes them away when nobody has seen
/// them for a while. The material of a page belongs to the skeleton; any other one is named after the path of
/// its picture.
class CustomSpineTextureLoader : public engine::PageLoader {
public:
    using Skins = std::vector<std::shared_ptr<engine::Skin>>;

    /// Whether anything is loaded at all. A scene that is being left wants no pictures any more.
    bool isAutoTextureRequestEnabled = true;

    /// Loads the pictures of these skins before anybody sees them.
    void LoadSkins(const Skins& skins);
    /// Lets all pictures go but those of these skins.
    void Clear(const Skins& skinsToKeepLoaded = {});

    FIELDS(CustomSpineTextureLoader, engine::PageLoader, unloadAfterSecondsUnused)

private:
    using MaterialPtr = std::shared_ptr<engine::Material>;

    void BeginLoading() override {}
    void Request(const MaterialPtr& material, MaterialPtr& instead) override;
    void EndLoading(float seconds) override;

    std::string FindPath(const engine::Material& material) const;

    float unloadAfterSecondsUnused = 30;
    std::unordered_map<MaterialPtr, float> secondsLeft;  // of all materials in use, until their pictures go
};

}  // namespace SkinManagementCore
