/*
 * Keeps the picture of a material loaded while it is wanted and lets it go when its time is up.
 * Want enters the material in uses with fresh time, Settle loads the picture once it has been
 * read, and EndFrame settles those that come later and counts the time down. A settled entry is
 * not loaded again, so whoever takes a texture away must drop the entry as well.
 */
#include "game/SkinManagementCore/CustomSpineTextureLoader.h"

#include "engine/files/ContentFiles.h"

namespace SkinManagementCore {

namespace {

// Only a repeat right after the same material is skipped: A, A, B, A is visited as A, B, A. What
// visit does must therefore bear being done twice.
template <class Visit>
void ForEachMaterial(const CustomSpineTextureLoader::Skins& skins, Visit&& visit) {
    const engine::Material* last = nullptr;
    for (const auto& skin : skins) {
        for (const engine::Skin::Entry& entry : skin->Entries()) {
            const auto& material = entry.attachment->GetMaterial();
            if (std::exchange(last, material.get()) != material.get() && material) {
                visit(material);
            }
        }
    }
}

}  // namespace

void CustomSpineTextureLoader::UsePage(const std::string& newPage) {
    if (std::exchange(page, newPage) != newPage) {
        Clear();
    }
}

void CustomSpineTextureLoader::Prepare(const Skins& skins) {
    ForEachMaterial(skins, [this](const MaterialPtr& material) { Want(material, false); });
}

void CustomSpineTextureLoader::LoadSkins(const Skins& skins) {
    Prepare(skins);  // all are begun before the first one is waited for
    ForEachMaterial(skins, [this](const MaterialPtr& material) { Want(material, true); });
}

void CustomSpineTextureLoader::Release(const Skins& skins) {
    ForEachMaterial(skins, [this](const MaterialPtr& material) {
        // Were the entry left here as settled, the next Want would not load the picture again.
        uses.erase(material);
        material->texture = nullptr;
    });
}

void CustomSpineTextureLoader::Clear(const Skins& skinsToKeepLoaded) {
    auto all = std::exchange(uses, {});
    ForEachMaterial(skinsToKeepLoaded, [&](const MaterialPtr& material) {
        // The entry moves over as it is, settled or not. A second visit to the same material finds
        // nothing to extract and is passed over.
        if (auto kept = all.extract(material)) {
            kept.mapped().secondsLeft = unloadAfterSecondsUnused;
            uses.insert(std::move(kept));
        }
    });
    for (const auto& [material, use] : all) {
        material->texture = nullptr;
    }
}

void CustomSpineTextureLoader::Want(const MaterialPtr& material, bool isWaiting) {
    if (!isAutoTextureRequestEnabled) {
        return;
    }
    Use& use = uses[material];
    use.secondsLeft = unloadAfterSecondsUnused;
    Settle(*material, use, isWaiting);
}

void CustomSpineTextureLoader::Settle(engine::Material& material, Use& use, bool isWaiting) {
    if (!use.isSettled && (IsReady(material) || isWaiting)) {
        // Set before loading, so that a picture that cannot be had is not asked for again while
        // this entry lasts.
        use.isSettled = true;
        if (!material.texture) {
            material.texture = engine::Assets::Load<engine::Texture>(FindPath(material));
            if (material.texture && !isWaiting) {
                material.texture->LetComeLate();
            }
        }
    }
}

// The time runs on even while requests are turned off. With 30 seconds and frames of 1/60 second,
// a picture stays for about 1800 frames after it was last wanted.
void CustomSpineTextureLoader::EndFrame(float seconds) {
    for (auto& [material, use] : uses) {
        if (isAutoTextureRequestEnabled) {
            Settle(*material, use, false);
        }
        use.secondsLeft -= seconds;
        if (use.secondsLeft <= 0) {
            material->texture = nullptr;
        }
    }
    // Done after the loop, as erasing inside it would break the iteration.
    std::erase_if(uses, [](const auto& each) { return each.second.secondsLeft <= 0; });
}

bool CustomSpineTextureLoader::IsReady(const engine::Material& material) const {
    return material.texture || engine::Assets::IsReady<engine::Texture>(FindPath(material));
}

// A page's material is recognised by its address, not its name. With the page "p", the picture
// "a/b" becomes "p/a/b" if "p/a/b.notes" exists, and otherwise stays "a/b".
std::string CustomSpineTextureLoader::FindPath(const engine::Material& material) const {
    const auto known =
        std::ranges::find(Skeleton()->pages, &material, [](const auto& each) { return each.material.get(); });
    const std::string& own = known != Skeleton()->pages.end() ? known->picture : material.name;
    const std::string copy = page + "/" + own;
    return !page.empty() && engine::ContentFiles::Exists(copy + ".notes") ? copy : own;
}

}  // namespace SkinManagementCore
