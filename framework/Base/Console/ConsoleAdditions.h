#pragma once

#include <string>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/base/OrderedMap.h"
#include "engine/objects/Object.h"

/// What packages and the game have added through DebugConsole.h, for the console itself.
namespace Varnholt::DebugConsole {

struct Command {
    std::string description;
    engine::Callback<void(const std::string& line)> run;
    bool isForLockedConsole = false;
};

/// In the order in which their names first came.
const engine::OrderedMap<std::string, Command>& Commands();

struct NewTab {
    std::string name;
    std::string tabTemplate;
    engine::Callback<void(engine::Object& tab)> whenMade;
};

/// The tabs that came before the panel.
std::vector<NewTab> TakeWaitingTabs();

}  // namespace Varnholt::DebugConsole
