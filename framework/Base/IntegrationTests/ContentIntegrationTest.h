#pragma once

#include <map>

#include "engine/content/Template.h"
#include "engine/interface/ScrollView.h"
#include "framework/Base/Console/LogEntry.h"
#include "framework/Base/IntegrationTests/IntegrationTestController.h"

namespace Varnholt {

/// The console's tab "Integration tests": a row for each self-test, which opens by a tap, and the time until
/// the next run. Its button warns of the worst that was found until all have passed.
class ContentIntegrationTest : public engine::Component {
public:
    FIELDS(ContentIntegrationTest, engine::Component, rowTemplate, scrollView, status, pauseButton, pauseText,
           clearButton)

protected:
    void OnCreated() override;
    void OnEnabled() override;

private:
    void UpdateTestResult(const IntegrationTestReport& report);
    void UpdateTimer(float seconds);
    void TogglePause();
    void ClearWarningIndicator();
    void ShowEnd();

    engine::AssetRef<engine::Template> rowTemplate;  // a LogEntry
    engine::Ref<engine::ScrollView> scrollView;
    engine::Ref<engine::Text> status;
    engine::Ref<engine::Button> pauseButton;
    engine::Ref<engine::Text> pauseText;
    engine::Ref<engine::Button> clearButton;

    engine::Ref<IntegrationTestController> controller;
    std::map<std::string, engine::Ref<LogEntry>> rows;  // by the names of their tests
};

}  // namespace Varnholt
