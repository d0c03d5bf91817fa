/*
 * Builds the console's tabs from templates and keeps one entry for each with its content and
 * button. Logs and versions gather elsewhere and are pulled in by Refresh, which has to be called
 * each frame for them to appear. Warnings travel the other way: a log marks the button of the
 * "Logs" tab, the button raises WarningChanged, and the shared warning image is worked out anew
 * from the buttons. The built-in tabs must exist before the references to the logs and versions
 * are looked up.
 */
#include "framework/Base/Console/Console.h"

#include "engine/base/Time.h"
#include "engine/content/Scenes.h"
#include "engine/content/Template.h"
#include "engine/files/Settings.h"
#include "framework/Base/Console/BuiltInTabs.h"
#include "framework/Base/Console/ConsoleStyle.h"
#include "framework/Base/Console/PackageVersion.h"
#include "framework/Base/SystemUtils.h"

namespace Varnholt {

namespace {

constexpr int ANSWER_COLOR = 3;

// What every tab leaves free: the command line above, the game's state below.
constexpr float ROOM_ABOVE = 96;
constexpr float ROOM_BELOW = 50;

}  // namespace

void Console::OnCreated() {
    instance = this;
    menuButton->Clicked.Subscribe(this, [this] { ShowMenu(!navigation->IsSwitchedOn()); });
    clearButton->Clicked.Subscribe(this, &Console::ClearIndicator);
    errorText->Owner().SetActive(false);
    navigation->SetActive(false);
    for (const DebugConsole::NewTab& tab : BuiltInTabs()) {
        engine::Guard([&] { AddTab(tab); });
    }
    // Found by the name that AddTab gives the content, "Tab-" and the tab's name, hence only after
    // the loop above.
    logs = tabContainer->FindChild("Tab-Logs")->Get<ContentText>();
    logsButton = GetButtonForTab("Logs");
    versions = tabContainer->FindChild("Tab-Versions")->Get<ContentText>();
    for (const DebugConsole::NewTab& tab : DebugConsole::TakeWaitingTabs()) {
        engine::Guard([&] { AddTab(tab); });
    }
    UpdateWarningImage();
}

void Console::AddTab(const DebugConsole::NewTab& tab) {
    engine::Object& content =
        engine::Assets::Open<engine::Template>(tab.tabTemplate)->Copy(tabContainer.Get());
    content.SetName("Tab-" + tab.name);
    auto& rect = engine::RectOf(content);
    // The anchors stretch the tab over the whole container and the offsets then cut off the two
    // margins: in a container 600 high the tab runs from 50 to 504, counted from below.
    rect.SetAnchors({0, 0}, {1, 1});
    rect.SetOffsets({0, ROOM_BELOW}, {0, -ROOM_ABOVE});

    auto& button = buttonTemplate->Copy<ConsoleButton>(navigationMenu.Get());
    button.Owner().SetName("Button-" + tab.name);
    button.SetButtonText(tab.name);
    button.WarningChanged.Subscribe(this, &Console::UpdateWarningImage);
    // The button holds on to the content itself and not to a place in the list, since RemoveTab
    // shifts the places.
    button.Clicked().Subscribe(
        this, [this, shown = engine::Ref<engine::Object>(content)] { ShowTab(shown.Get()); });
    // Listed before whenMade runs, so that callback can already find its button with
    // GetButtonForTab. The content is hidden only after it.
    tabs.push_back({tab.name, content, button});
    tab.whenMade(content);
    content.SetActive(false);
}

void Console::RemoveTab(const std::string& name) {
    const auto found = std::ranges::find(tabs, name, &Tab::name);
    if (found != tabs.end()) {
        // A copy, because the erase ends the entry that was found. The entry leaves the list
        // before its objects are destroyed, so UpdateWarningImage asks only the buttons that
        // remain.
        const Tab removed = *found;
        tabs.erase(found);
        removed.content->Destroy();
        removed.button->Owner().Destroy();
        UpdateWarningImage();
    }
}

ConsoleButton* Console::GetButtonForTab(const std::string& name) const {
    const auto found = std::ranges::find(tabs, name, &Tab::name);
    return found == tabs.end() ? nullptr : found->button.Get();
}

// The first pass hides every tab and the second shows the chosen one, so the old tab is gone
// before the new one becomes active.
void Console::ShowTab(const engine::Object* shown) {
    for (const Tab& each : tabs) {
        each.content->SetActive(false);
        each.button->SetOpen(each.content.Get() == shown);
    }
    for (const Tab& each : tabs) {
        if (each.content.Get() == shown) {
            each.content->SetActive(true);
        }
    }
}

void Console::ShowMenu(bool isShown) {
    panel->SetActive(isShown);
    navigation->SetActive(isShown);
    if (!isShown) {
        ShowTab(nullptr);
    }
    MenuShown.Raise(isShown);
}

// An error ends the search, while a plain warning may still be painted over by a later one. With
// warnings on the first and third buttons and an error on the second, the image takes the second's
// color; without the error it takes the third's.
void Console::UpdateWarningImage() {
    warningImage->Owner().SetActive(false);
    for (const Tab& each : tabs) {
        if (each.button->HasWarning()) {
            warningImage->Owner().SetActive(true);
            warningImage->color = each.button->WarningColor();
            if (each.button->HasError()) {
                return;
            }
        }
    }
}

// The buttons keep their own warnings, so the next UpdateWarningImage brings the image back for
// them.
void Console::ClearIndicator() {
    hasErrors = false;
    warningImage->Owner().SetActive(false);
    errorText->Owner().SetActive(false);
}

void Console::ClearLogWarning() {
    hasErrors = false;
    logsButton->ClearWarning();
}

void Console::HandleLog(const DebugLog& log) {
    if (!isTakingLogs || !logs) {
        return;
    }
    // Once an error has come, later warnings leave the button alone, or they would paint over the
    // error's color. This holds until hasErrors is cleared.
    if (log.type == engine::LogType::Error || log.type == engine::LogType::Exception) {
        hasErrors = true;
        logsButton->SetWarning(ERROR_COLOR, true);
    } else if (log.type == engine::LogType::Warning && !hasErrors) {
        logsButton->SetWarning(WARNING_COLOR, false);
    }
    logs->AddLog(log);
}

void Console::Answer(const std::string& text) {
    if (logs) {
        // Goes straight to the tab and not through HandleLog, so answers appear even while logs
        // are paused.
        logs->AddLog(text, ANSWER_COLOR, true);
        ShowTab(&logs->Owner());
    }
}

void Console::Refresh() {
    TakeVersions();
    // The waiting list is emptied before the loop, so a log written during HandleLog lands in the
    // new list and is shown at the next Refresh instead of disturbing this loop.
    for (const DebugLog& log : std::exchange(DebugLogs::Waiting(), {})) {
        HandleLog(log);
    }
    UpdateGameInfo();
}

void Console::TakeVersions() {
    // Continues where the last call stopped: with three groups shown and five known, it adds those
    // at 3 and 4. Without the tab nothing is counted as shown.
    for (; versions && shownVersions < AllVersions().size(); ++shownVersions) {
        std::string lines;
        for (const PackageVersion& each : AllVersions()[shownVersions]) {
            lines += each.ToText() + "\n";
        }
        versions->AddLog(lines, 0);
    }
}

void Console::UpdateGameInfo() {
    static const std::string application =
        fmt::format("Game ID: {}, v:{}", SystemUtils::GetBundleID(), engine::Settings::App().version);
    gameInfo->SetText(fmt::format("{}\nScene ID: {}\nCurrent time: {}   FPS: {}", application,
                                  engine::Scenes::Current(),
                                  engine::Time::LocalNow().ToTextWithMilliseconds(),
                                  static_cast<int>(1 / engine::Time::CappedDelta())));
}

void Console::ShowError(const std::string& text) {
    // An empty text keeps the former message and only shows it again.
    if (!text.empty()) {
        errorText->SetText(text);
    }
    errorText->Owner().SetActive(true);
}

}  // namespace Varnholt
