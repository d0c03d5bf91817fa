#include "game/SkinManagement/CharSkinsManager.h"

#include "engine/base/Log.h"
#include "game/Enums/PombitType.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/Shared/Data/SkinNames.h"

namespace SkinManagement {

CharSkinsManager& CharSkinsManager::Capsules() {
    static const auto& capsules =
        *new auto(engine::Assets::Open<CharSkinsManager>("data/skins/CapsuleSkinsManager"));
    return *capsules;
}

SkinPtr CharSkinsManager::GetDefaultSkin(PombitType kind) const {
    for (const auto& area : engine::EnumMembers<HubAreaType>()) {
        const std::vector<PombitType>& kinds = SavedData::AreaPombits(area.value);
        if (std::ranges::find(kinds, kind) != kinds.end()) {
            return FindSkin(Shared::GetSkinName(kind, area.value));
        }
    }
    engine::LogError("Skin not found: {}", engine::NameOf(kind));
    return nullptr;
}

Skins CharSkinsManager::GetDefaultSkins(const std::vector<PombitType>& kinds) const {
    Skins skins;
    for (const PombitType kind : kinds) {
        if (SkinPtr skin = GetDefaultSkin(kind)) {
            skins.push_back(std::move(skin));
        }
    }
    return skins;
}

std::string CharSkinsManager::CreateCustomName(const std::string& skinName, PombitType kind,
                                               const std::string& id) {
    return fmt::format("{}_{}_{}", engine::NameOf(kind), id, skinName);
}

void CharSkinsManager::RemoveCustomSkins(PombitType kind, const std::string& id) {
    const std::string beginning = CreateCustomName("", kind, id);
    std::erase_if(customSkins, [&](const auto& each) { return each.first.starts_with(beginning); });
}

}  // namespace SkinManagement
