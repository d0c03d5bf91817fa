#pragma once

#include <string>
#include <unordered_map>

#include "game/SkinManagementCore/CustomSpineTextureLoader.h"

namespace SkinManagementCore {

using SkinPtr = std::shared_ptr<engine::Skin>;

/// The looks of one kind of skeleton: those of its file, and custom ones, which are put together from them
/// while the game runs.
class SkinsManagerBase : public engine::DataAsset {
public:
    CustomSpineTextureLoader& TextureLoader() const { return *textureLoader; }
    const engine::SkeletonData& Skeleton() const { return *textureLoader->Skeleton(); }

    /// None, with an error, when the skeleton has no such skin.
    SkinPtr FindSkin(const std::string& name) const;

    /// The custom skin of this name. It begins as a copy of the base when it is first asked for.
    SkinPtr GetCustomSkin(const std::string& name, const engine::Skin& base);
    /// Adds a skin of the skeleton to a custom one, or takes it off again. Whoever shows the custom skin sees
    /// it.
    void AppendSkinToCustomSkin(const std::string& name, const std::string& skinToAppend);
    void RemoveSkinFromCustomSkin(const std::string& name, const std::string& skinToRemove);

    /// Forgets custom skins. Whoever still shows one keeps it.
    void ClearCustomSkins() { customSkins.clear(); }

    FIELDS(SkinsManagerBase, engine::DataAsset, textureLoader)

protected:
    std::unordered_map<std::string, SkinPtr> customSkins;

private:
    engine::AssetRef<CustomSpineTextureLoader> textureLoader;
};

}  // namespace SkinManagementCore
