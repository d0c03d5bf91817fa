/*
 * Keeps a tab's rows as plain data and makes the objects for them only in Update. Lines come in
 * through the two AddLog methods or, in an SDK tab, from the pending queue of SDKDebug; new rows
 * pass through Add, which bounds the list. Update then takes waiting SDK lines, trims to
 * rowsLimit, makes missing entries and, while framesAtEnd lasts, scrolls to the newest row.
 * Copying and saving share TextToKeep, which reads the data and not the objects.
 */
#include "framework/Base/Console/ContentText.h"

#include "engine/app/Clipboard.h"
#include "engine/base/Time.h"
#include "engine/content/Scenes.h"
#include "engine/interface/LayoutGroup.h"
#include "framework/Base/AdServices.h"
#include "framework/Base/AppConfig.h"
#include "framework/Base/Console/Console.h"
#include "framework/Base/Console/ConsoleStyle.h"
#include "framework/Base/FileWrapper.h"
#include "framework/Base/SystemUtils.h"
#include "framework/Base/VarnLogger.h"

namespace Varnholt {

namespace {

constexpr int MOST_HIDDEN_ROWS = 1000;
constexpr int FRAMES_AT_END = 3;  // until the new rows have their places

void PrintLog(const std::string& text) {
    Console::Instance()->HandleLog(
        {engine::LogType::Message, text, "", engine::Scenes::Current(), engine::Time::LocalNow()});
}

void PrintState() {
    const auto print = [](const char* name, bool isEnabled) {
        PrintLog(fmt::format("AppConfig.settings.{}: {}", name, isEnabled ? "True" : "False"));
    };
    if (AppConfig::HasSettings()) {
        const AppConfigSettings& settings = AppConfig::Settings();
        print("ads_enabled", settings.adsEnabled);
        print("rewarded_ads_enabled", settings.rewardedAdsEnabled);
        print("interstitial_ads_enabled", settings.interstitialAdsEnabled);
    }
    PrintLog(fmt::format("AdServices.state: {}", static_cast<int>(AdServices::GetState())));
}

}  // namespace

bool ContentText::Row::IsSeen() const {
    // A row without a service is always seen; one with a service needs it both in test mode and
    // among the activated ones.
    return !service || (SDKDebug::IsServiceInTestMode(*service) &&
                        std::ranges::count(SDKDebug::ActivatedServices(), *service) > 0);
}

void ContentText::OnCreated() {
    const auto bind = [this](const engine::Ref<engine::Button>& button, void (ContentText::*step)()) {
        if (button) {
            button->Clicked.Subscribe(this, step);
        }
    };
    bind(pauseButton, &ContentText::ChangePauseState);
    bind(copyButton, &ContentText::CopyLogs);
    bind(saveButton, &ContentText::SaveLogs);
    if (clearButton) {
        clearButton->Clicked.Subscribe(this, [] { Console::Instance()->ClearLogWarning(); });
    }
}

void ContentText::OnEnabled() {
    // The services' switches stand in another tab.
    for (const Row& row : rows) {
        if (row.entry) {
            row.entry->Owner().SetActive(row.IsSeen());
        }
    }
    framesAtEnd = FRAMES_AT_END;
}

void ContentText::AddLog(const std::string& text, int color, bool isOpen) {
    Add({.text = text, .color = color, .isOpen = isOpen});
}

void ContentText::AddLog(const DebugLog& log) {
    // Time and scene are left out of the comparison, so the same line written three times in a row
    // gives one row with count 3 and the latest time. Rows from elsewhere have an empty message,
    // which never matches, as this one holds at least the line break.
    const std::string message = log.text + "\n" + log.source;
    if (rows.empty() || rows.back().message != message) {
        Add({.text = log.ToText(), .color = static_cast<int>(log.type), .message = message});
        return;
    }
    Row& last = rows.back();
    last.text = log.ToText();
    ++last.count;
    if (last.entry) {
        last.entry->UpdateText(last.text);
        last.entry->ShowCount(last.count);
    }
}

void ContentText::Add(Row row) {
    rows.push_back(std::move(row));
    // A tab that is not updated would otherwise grow without end.
    KeepNewest(MOST_HIDDEN_ROWS);
}

void ContentText::KeepNewest(int count) {
    while (static_cast<int>(rows.size()) > count) {
        if (rows.front().entry) {
            rows.front().entry->Owner().DestroyNow();
        }
        rows.pop_front();
    }
}

void ContentText::TakeSDKLogs() {
    std::deque<SDKDebug::SDKLog>& logs = SDKDebug::PendingLogs();
    // The queue is emptied from its back, so its last line becomes the upper row. It is shared,
    // and what one tab takes no other tab will see.
    for (; isSDKLogs && !logs.empty(); logs.pop_back()) {
        const SDKDebug::SDKLog& log = logs.back();
        Add({.text = log.message + "\n" + log.date.ToTextWithMilliseconds() + "\n", .service = log.service});
    }
}

void ContentText::Update() {
    TakeSDKLogs();
    // Trimming comes before MakeEntries so that no object is made for a row about to go: of 1000
    // rows that gathered while hidden, a limit of 50 leaves 50 to build.
    KeepNewest(rowsLimit);
    MakeEntries();
    if (framesAtEnd > 0) {
        --framesAtEnd;
        // The rows must be arranged first, as the end lies elsewhere once they have their heights.
        scrollView->content->Get<engine::LayoutGroup>()->Arrange();
        scrollView->SetNormalizedPosition({0, 0});
    }
}

void ContentText::MakeEntries() {
    // Measured before rows are added, since they move the end. A reader who has scrolled up is
    // left where they are.
    const bool wasAtEnd = ShowsEnd(*scrollView);
    for (Row& row : rows) {
        if (!row.entry) {
            row.entry = rowTemplate->Copy<LogEntry>(&scrollView->content->Owner());
            // The colour must be an index into logColors, or at() throws.
            row.entry->Init(row.text, logColors.at(static_cast<size_t>(row.color)));
            row.entry->ShowCount(row.count);
            if (row.isOpen) {
                // Before the subscription below, so this first opening does not call KeepInView.
                row.entry->Toggle();
            }
            row.entry->Toggled.Subscribe(this, [this, entry = row.entry] { KeepInView(entry.Get()); });
            row.entry->Owner().SetActive(row.IsSeen());
            framesAtEnd = wasAtEnd ? FRAMES_AT_END : framesAtEnd;
        }
    }
}

// The newest row would grow out of the view.
void ContentText::KeepInView(const LogEntry* toggled) {
    if (toggled == rows.back().entry.Get() && ShowsEnd(*scrollView)) {
        framesAtEnd = FRAMES_AT_END;
    }
}

void ContentText::ChangePauseState() {
    bool& isTakingLogs = Console::Instance()->isTakingLogs;
    isTakingLogs = !isTakingLogs;
    pauseButton->Owner().GetInChildren<engine::Text>()->SetText(isTakingLogs ? "Pause Logs"
                                                                             : "Continue Logs");
}

void ContentText::CopyLogs() {
    engine::Clipboard::SetText(TextToKeep());
    VarnLogger::Log("Logs were coppied");
}

void ContentText::SaveLogs() {
    const engine::DateTime now = engine::Time::LocalNow();
    // At 9:05 the name ends in "_09:05_logs.txt"; a second save in the same minute gets the same
    // path.
    const std::string name = fmt::format("_{}_{:02}:{:02}{}.txt", SystemUtils::GetBundleID(), now.Hour(),
                                         now.Minute(), isSDKLogs ? "_sdk_logs" : "_logs");
    const std::string path = (engine::DataFiles::Folder() / name).string();
    FileWrapper::WriteFileAsync(path, TextToKeep(),
                                {engine::FOREVER, [path](FileTaskCode code) {
                                     if (code == FileTaskCode::Success) {
                                         VarnLogger::Log("Logs were saved in: " + path);
                                     } else {
                                         VarnLogger::LogError("Logs could not be saved in: " + path);
                                     }
                                 }});
}

std::string ContentText::TextToKeep() const {
    if (!isSDKLogs) {
        PrintState();
    }
    return GetContentText();
}

std::string ContentText::GetContentText() const {
    std::string text;
    for (const ContentText* tab : Owner().Parent()->GetAllInChildren<ContentText>()) {
        for (const Row& row : tab->rows) {
            // Rows hidden by their service's switch are included, and a repeated row appears once,
            // without its count.
            text += tab->isSDKLogs == isSDKLogs ? row.text + "\n" : "";
        }
    }
    return text;
}

}  // namespace Varnholt
