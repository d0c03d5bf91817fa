/*
 * Holds the fixed table of the console's own tabs, built on the first call. Names count as keys
 * here: the console looks up "Logs" and "Versions" by them after making the tabs, so a rename must
 * be made there too.
 */
#include "framework/Base/Console/BuiltInTabs.h"

namespace Varnholt {

const std::vector<DebugConsole::NewTab>& BuiltInTabs() {
    static const std::vector<DebugConsole::NewTab> tabs{
        {"Ads", "templates/console/AdsTab", {}},
        {"Versions", "templates/console/VersionsTab", {}},
        {"Logs", "templates/console/LogsTab", {}},
        {"Stats", "templates/console/StatsTab", {}},
        {"SDK Debugging", "templates/console/SDKDebuggingTab", {}},
        {"SDK Debugging Logs", "templates/console/SDKLogsTab", {}},
        {"Integration tests", "templates/console/IntegrationTestsTab", {}},
        {"Saved Data", "templates/console/SavedDataTab", {}},
        {"General", "templates/console/GeneralTab", {}},
        {"A/B", "templates/console/ABTab", {}},
    };
    return tabs;
}

}  // namespace Varnholt
