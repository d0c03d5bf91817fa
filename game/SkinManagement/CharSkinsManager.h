#pragma once

#include "game/Enums/EnumsFwd.h"
#include "game/SkinManagementCore/SkinsManagerBase.h"

namespace SkinManagement {

using namespace Enums;
using SkinManagementCore::SkinPtr;
using Skins = std::vector<SkinPtr>;

/// The looks of pets by their kinds. The pets in their capsules have this one; whoever can wear clothes has a
/// DressUpSkinsManager.
class CharSkinsManager : public SkinManagementCore::SkinsManagerBase {
public:
    static CharSkinsManager& Capsules();

    /// What the kind looks like undressed. None, with an error, for a kind that lives in no area.
    SkinPtr GetDefaultSkin(PombitType kind) const;
    Skins GetDefaultSkins(const std::vector<PombitType>& kinds) const;
    /// With those of all dressed pets of these kinds.
    virtual Skins GetAllLoadedSkins(const std::vector<PombitType>& kinds) { return GetDefaultSkins(kinds); }

    /// The name of a custom skin that one pet alone wears. The id tells the pet from others of its kind.
    static std::string CreateCustomName(const std::string& skinName, PombitType kind, const std::string& id);
    /// Forgets all custom skins of this pet.
    void RemoveCustomSkins(PombitType kind, const std::string& id);

    FIELDS(CharSkinsManager, SkinManagementCore::SkinsManagerBase)
};

}  // namespace SkinManagement
