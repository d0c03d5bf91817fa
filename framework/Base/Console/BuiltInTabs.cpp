#include "framework/Base/Console/BuiltInTabs.h"

namespace Varnholt {

const std::vector<DebugConsole::NewTab>& BuiltInTabs() {
    static const std::vector<DebugConsole::NewTab> tabs{
        {"Versions", "templates/console/VersionsTab", {}},
        {"Logs", "templates/console/LogsTab", {}},
        {"SDK Debugging Logs", "templates/console/SDKLogsTab", {}},
    };
    return tabs;
}

}  // namespace Varnholt
