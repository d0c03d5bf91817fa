#pragma once

#include <unordered_map>

#include "engine/skeleton/PageLoader.h"

namespace SkinManagementCore {

/// Gives a kind of skeleton its pictures when they are first seen and takes them away when nobody has seen
/// them for a while. They are decoded beside the game, which takes some frames. The material of a page
/// belongs to the skeleton; any other one is named after the path of its picture.
class CustomSpineTextureLoader : public engine::PageLoader {
public:
    using Skins = std::vector<std::shared_ptr<engine::Skin>>;

    /// Whether anything is loaded at all. A scene that is being left wants no pictures any more.
    bool isAutoTextureRequestEnabled = true;

    /// Draws with the copies on this page, as far as it has any, and lets go what came from elsewhere. Empty
    /// for no page.
    void UsePage(const std::string& newPage);
    /// The picture that a material is drawn with.
    std::string FindPath(const engine::Material& material) const;

    /// Begins to load the pictures of these skins before anybody sees them.
    void Prepare(const Skins& skins);
    /// The same, and waits for them.
    void LoadSkins(const Skins& skins);
    /// Lets the pictures of these skins go.
    void Release(const Skins& skins);
    /// Lets all pictures go but those of these skins.
    void Clear(const Skins& skinsToKeepLoaded = {});

    void Want(const std::shared_ptr<engine::Material>& material) override { Want(material, false); }
    void EndFrame(float seconds) override;

    FIELDS(CustomSpineTextureLoader, engine::PageLoader, unloadAfterSecondsUnused)

private:
    using MaterialPtr = std::shared_ptr<engine::Material>;

    /// A material that was wanted not long ago.
    struct Use {
        float secondsLeft = 0;   // until its picture goes
        bool isSettled = false;  // whether its picture has come, or cannot be had
    };

    /// The picture comes as soon as it has been read, or within this call.
    void Want(const MaterialPtr& material, bool isWaiting);
    void Settle(engine::Material& material, Use& use, bool isWaiting);
    bool IsReady(const engine::Material& material) const;

    float unloadAfterSecondsUnused = 30;
    std::string page;
    std::unordered_map<MaterialPtr, Use> uses;
};

}  // namespace SkinManagementCore
