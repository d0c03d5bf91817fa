#include "game/SkinManagementCore/CustomSpineTextureLoader.h"

namespace SkinManagementCore {

namespace {

template <class Visit>
void ForEachMaterial(const CustomSpineTextureLoader::Skins& skins, Visit&& visit) {
    for (const auto& skin : skins) {
        for (const engine::Skin::Entry& entry : skin->Entries()) {
            if (const auto& material = entry.attachment->GetMaterial()) {
                visit(material);
            }
        }
    }
}

}  // namespace

void CustomSpineTextureLoader::LoadSkins(const Skins& skins) {
    ForEachMaterial(skins, [this](MaterialPtr material) { Request(material, material); });
}

void CustomSpineTextureLoader::Clear(const Skins& skinsToKeepLoaded) {
    const auto loaded = std::exchange(secondsLeft, {});
    ForEachMaterial(skinsToKeepLoaded, [&](const MaterialPtr& material) {
        if (loaded.contains(material)) {
            secondsLeft[material] = unloadAfterSecondsUnused;
        }
    });
    for (const auto& [material, seconds] : loaded) {
        if (!secondsLeft.contains(material)) {
            material->texture = nullptr;
        }
    }
}

void CustomSpineTextureLoader::Request(const MaterialPtr& material, MaterialPtr&) {
    if (!isAutoTextureRequestEnabled) {
        return;
    }
    const bool isNew = !secondsLeft.contains(material);
    secondsLeft[material] = unloadAfterSecondsUnused;
    if (isNew && !material->texture) {
        material->texture = engine::Assets::Load<engine::Texture>(FindPath(*material));
    }
}

void CustomSpineTextureLoader::EndLoading(float seconds) {
    for (auto& [material, left] : secondsLeft) {
        left -= seconds;
        if (left <= 0) {
            material->texture = nullptr;
        }
    }
    std::erase_if(secondsLeft, [](const auto& each) { return each.second <= 0; });
}

std::string CustomSpineTextureLoader::FindPath(const engine::Material& material) const {
    for (const engine::SkeletonData::Page& page : Skeleton()->pages) {
        if (page.material.get() == &material) {
            return page.picture;
        }
    }
    return material.name;
}

}  // namespace SkinManagementCore
