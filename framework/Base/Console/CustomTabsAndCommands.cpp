#include "framework/Base/Console/CustomTabsAndCommands.h"

#include <algorithm>

#include "framework/Base/Console/DebugConsole.h"
#include "framework/Base/VarnLogger.h"

namespace Varnholt {

void CustomTabsAndCommands::OnStarted() {
    DebugConsole::AddTab("TAB_NAME", tab);
    DebugConsole::AddCommand("cmd_name", "Changes some variable",
                             {this, &CustomTabsAndCommands::ChangeValue});
}

void CustomTabsAndCommands::ChangeValue(const std::string& line) {
    // A real command would go on with the word behind the blank.
    if (std::ranges::count(line, ' ') != 1) {
        VarnLogger::Log("This command uses 1 argument");
    }
}

}  // namespace Varnholt
