/*
 * Registers the component types of the service tabs, and the entries, popups and forms that go
 * with them, under the name "Varnholt". RegisterConsoleTypes lists each of these types as well, so
 * compare both lists when changing one.
 */
#include "framework/Base/Console/ServiceTabs.h"

#include "engine/content/Types.h"
#include "framework/Base/Console/ContentAB.h"
#include "framework/Base/Console/ContentAds.h"
#include "framework/Base/Console/ContentGeneral.h"
#include "framework/Base/Console/ContentSDKDebugging.h"
#include "framework/Base/Console/ContentSavedData.h"
#include "framework/Base/Console/ContentStats.h"

void Varnholt::RegisterServiceTabTypes() {
    using engine::Types::Register;
    Register<ContentAds, AdServiceData, ContentStats, ContentSDKDebugging, SDKDebuggingEntry>("Varnholt");
    Register<ContentGeneral, ContentAB, ABTestGroup, ABTestVariantGroup>("Varnholt");
    Register<ContentSavedData, SavedDataSnapshotEntry, CreateSnapshotPopup, LoginForm, DropDown>("Varnholt");
}
