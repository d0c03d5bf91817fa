#pragma once

#include <string>

#include "engine/base/Enums.h"
#include "engine/content/DataAsset.h"

namespace Debug {

/// The sections of the tab "Cheats".
enum class CommandType { General };
ENUM_NAMES(CommandType, General)

/// A word that testers type or press, and what they are told about it.
struct DebugCommand {
    std::string command;
    std::string description;
    bool requiresArguments = false;  // its button has another colour then
    bool showInPanel = true;         // for the designer's eye; the panel shows all
    CommandType type{};

    FIELDS(DebugCommand, engine::NoBase, command, description, requiresArguments, showInPanel, type)
};

/// The game's cheats.
class DebugCommandHolder : public engine::DataAsset {
public:
    DebugCommand toggleAbTest, addCoins, addMaterials, addAllClothes, turnOffCapsuleTimers,
        skipDailyRewardDay;

    FIELDS(DebugCommandHolder, engine::DataAsset, toggleAbTest, addCoins, addMaterials, addAllClothes,
           turnOffCapsuleTimers, skipDailyRewardDay)
};

}  // namespace Debug
