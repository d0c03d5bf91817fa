#pragma once

#include "engine/content/Template.h"
#include "engine/interface/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/ScrollView.h"
#include "engine/interface/Text.h"
#include "framework/Base/SDKDebug.h"

namespace Varnholt {

/// One service, and the switch of its test mode.
class SDKDebuggingEntry : public engine::Component {
public:
    void Init(SDKDebug::ServiceName newService);

    FIELDS(SDKDebuggingEntry, engine::Component, textTitle, textButton, btn, img)

private:
    void ShowState();

    engine::Ref<engine::Text> textTitle;
    engine::Ref<engine::Text> textButton;
    engine::Ref<engine::Button> btn;
    engine::Ref<engine::Image> img;

    SDKDebug::ServiceName service{};
};

/// The console's tab "SDK Debugging": all services that told SDKDebug of themselves. Their rows in the tab
/// "SDK Debugging Logs" are seen while the test mode is on.
class ContentSDKDebugging : public engine::Component {
public:
    FIELDS(ContentSDKDebugging, engine::Component, entryTemplate, list, scrollRect)

protected:
    void OnCreated() override;
    void OnEnabled() override;

private:
    void InitDebugEntry(SDKDebug::ServiceName service);

    engine::AssetRef<engine::Template> entryTemplate;  // an SDKDebuggingEntry
    engine::Ref<engine::Object> list;
    engine::Ref<engine::ScrollView> scrollRect;
};

}  // namespace Varnholt
