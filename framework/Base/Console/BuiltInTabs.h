#pragma once

#include <vector>

#include "framework/Base/Console/ConsoleAdditions.h"

namespace Varnholt {

/// The console's own tabs, in the order of their buttons. Those of other packages and of the game follow
/// them.
const std::vector<DebugConsole::NewTab>& BuiltInTabs();

}  // namespace Varnholt
