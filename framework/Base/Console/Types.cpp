/*
 * Registers the console's component types with the content system under the name "Varnholt": the
 * controller and its windows, the contents of the tabs, and shared parts such as drop-downs and
 * tick boxes. It is one function without state of its own.
 */
#include "framework/Base/Console/Types.h"

#include "engine/content/Types.h"
#include "framework/Base/Console/ConsoleController.h"
#include "framework/Base/Console/ContentAB.h"
#include "framework/Base/Console/ContentAds.h"
#include "framework/Base/Console/ContentGeneral.h"
#include "framework/Base/Console/ContentSDKDebugging.h"
#include "framework/Base/Console/ContentSavedData.h"
#include "framework/Base/Console/ContentStats.h"
#include "framework/Base/Console/CustomTabsAndCommands.h"
#include "framework/Base/Console/TickBox.h"

void Varnholt::RegisterConsoleTypes() {
    using engine::Types::Register;
    Register<ConsoleController, Console, ConsoleButton, ContentText, LogEntry>("Varnholt");
    // These two lines match those in RegisterServiceTabTypes; the next one differs only in
    // DropDown, which is registered here further down.
    Register<ContentAds, AdServiceData, ContentStats, ContentSDKDebugging, SDKDebuggingEntry>("Varnholt");
    Register<ContentGeneral, ContentAB, ABTestGroup, ABTestVariantGroup>("Varnholt");
    Register<ContentSavedData, SavedDataSnapshotEntry, CreateSnapshotPopup, LoginForm>("Varnholt");
    Register<ConfirmationDialogPopup, DropDown, TickBox, CustomTabsAndCommands>("Varnholt");
}
