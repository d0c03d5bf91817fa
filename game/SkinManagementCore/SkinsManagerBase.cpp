/*
 * Looks up the skins of the skeleton by name and changes custom skins in place, so that all who
 * hold one see it. GetCustomSkin has to make a custom skin before others can be added or taken
 * off; until then those calls change nothing.
 */
#include "game/SkinManagementCore/SkinsManagerBase.h"

#include "engine/base/Log.h"

namespace SkinManagementCore {

SkinPtr SkinsManagerBase::FindSkin(const std::string& name) const {
    SkinPtr skin = Skeleton().FindSkin(name);
    if (!skin) {
        engine::LogError("Skin not found: {}", name);
    }
    return skin;
}

// The base counts only at the first call for a name; later calls give the same skin, whatever base
// they bring.
SkinPtr SkinsManagerBase::GetCustomSkin(const std::string& name, const engine::Skin& base) {
    SkinPtr& skin = customSkins[name];
    if (!skin) {
        skin = std::make_shared<engine::Skin>(name);
        skin->Add(base);
    }
    return skin;
}

void SkinsManagerBase::AppendSkinToCustomSkin(const std::string& name, const std::string& skinToAppend) {
    const auto custom = customSkins.find(name);
    const SkinPtr added = FindSkin(skinToAppend);
    if (custom != customSkins.end() && added) {
        custom->second->Add(*added);
    }
}

void SkinsManagerBase::RemoveSkinFromCustomSkin(const std::string& name, const std::string& skinToRemove) {
    const auto custom = customSkins.find(name);
    const SkinPtr removed = FindSkin(skinToRemove);
    if (custom != customSkins.end() && removed) {
        custom->second->Remove(*removed);
    }
}

}  // namespace SkinManagementCore
