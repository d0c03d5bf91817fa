/*
 * Shows the self-tests' reports as rows and the worst result as a warning on the tab's button. It
 * listens to the IntegrationTestController above it in the object tree: a report fills or renews a
 * row, and the timer sets the status line. The buttons pause the controller or clear the warning.
 */
#include "framework/Base/IntegrationTests/ContentIntegrationTest.h"

#include "engine/interface/LayoutGroup.h"
#include "framework/Base/Console/Console.h"
#include "framework/Base/Console/ConsoleStyle.h"
#include "framework/Base/MathUtils.h"

namespace Varnholt {

using Result = IntegrationTestResult::Result;

namespace {

ConsoleButton& TabButton() {
    return *Console::Instance()->GetButtonForTab("Integration tests");
}

}  // namespace

void ContentIntegrationTest::OnCreated() {
    controller = Owner().GetInParents<IntegrationTestController>();
    controller->Reported.Subscribe(this, &ContentIntegrationTest::UpdateTestResult);
    controller->TimerChanged.Subscribe(this, &ContentIntegrationTest::UpdateTimer);
    pauseButton->Clicked.Subscribe(this, &ContentIntegrationTest::TogglePause);
    clearButton->Clicked.Subscribe(this, &ContentIntegrationTest::ClearWarningIndicator);
}

void ContentIntegrationTest::OnEnabled() {
    ShowEnd();
}

void ContentIntegrationTest::UpdateTestResult(const IntegrationTestReport& report) {
    const IntegrationTestResult& head = report.front();
    // A warning does not cover an earlier error, and a success leaves the button as it is.
    if (head.result == Result::Failed) {
        TabButton().SetWarning(ERROR_COLOR, true);
    } else if (head.result == Result::Warning && !TabButton().HasError()) {
        TabButton().SetWarning(WARNING_COLOR, false);
    }

    // Asked before the row changes, since new text moves the end. Testers who have scrolled away
    // keep their place.
    const bool wasAtEnd = ShowsEnd(*scrollView);
    // A new name makes an empty entry here, filled below; later reports of that test reuse its
    // row.
    engine::Ref<LogEntry>& row = rows[head.text];
    if (!row) {
        row = rowTemplate->Copy<LogEntry>(&scrollView->content->Owner());
    }
    std::string text;
    for (const IntegrationTestResult& each : report) {
        // Indexed by Result: green, yellow, red.
        constexpr const char* COLORS[] = {"00ff00ff", "ffeb04ff", "ff0000ff"};
        text += fmt::format("{}<color=#{}>{} </color>", text.empty() ? "" : "\n",
                            COLORS[static_cast<int>(each.result)], each.text);
    }
    row->Init(text);
    if (wasAtEnd) {
        ShowEnd();
    }
}

void ContentIntegrationTest::UpdateTimer(float seconds) {
    // Values up to ALL_PASSED are a signal, not a time.
    if (seconds <= IntegrationTestController::ALL_PASSED) {
        status->SetText("All integration tests passed");
        TabButton().ClearWarning();
    } else {
        status->SetText("Time till next attempt: " + MathUtils::ToText(seconds, 2));
    }
}

void ContentIntegrationTest::TogglePause() {
    controller->isPaused = !controller->isPaused;
    pauseText->SetText(controller->isPaused ? "Go on" : "Pause tests");
}

void ContentIntegrationTest::ClearWarningIndicator() {
    TabButton().ClearWarning();
}

void ContentIntegrationTest::ShowEnd() {
    // Arranged first, so that the position is applied to the content's new size.
    scrollView->content->Get<engine::LayoutGroup>()->Arrange();
    scrollView->SetNormalizedPosition({0, 0});
}

}  // namespace Varnholt
