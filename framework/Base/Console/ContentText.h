#pragma once

#include <deque>
#include <optional>
#include <string>
#include <vector>

#include "engine/content/Template.h"
#include "engine/interface/ScrollView.h"
#include "framework/Base/Console/DebugLogs.h"
#include "framework/Base/Console/LogEntry.h"
#include "framework/Base/SDKDebug.h"

namespace Varnholt {

/// A tab of the console that shows rows of text, the newest below. Only the rows of a tab that is seen have
/// objects.
class ContentText : public engine::Component {
public:
    /// The number chooses among the tab's colours. An open row shows all of its lines without a tap.
    void AddLog(const std::string& text, int color, bool isOpen = false);
    /// A line that repeats the last one only counts it up.
    void AddLog(const DebugLog& log);

    FIELDS(ContentText, engine::Component, rowTemplate, scrollView, logColors, rowsLimit, isSDKLogs,
           pauseButton, clearButton, copyButton, saveButton)

protected:
    void OnCreated() override;
    void OnEnabled() override;

private:
    struct Row {
        std::string text;
        int color = 0;
        std::optional<SDKDebug::ServiceName> service{};  // its rows are seen while its switch is on
        std::string message{};                           // of the engine's log, with its source
        bool isOpen = false;                             // from the start
        int count = 1;
        engine::Ref<LogEntry> entry{};

        bool IsSeen() const;
    };

    void Update() override;
    void Add(Row row);
    void KeepNewest(int count);
    void TakeSDKLogs();
    void MakeEntries();
    void KeepInView(const LogEntry* toggled);

    void ChangePauseState();
    void CopyLogs();
    void SaveLogs();
    std::string TextToKeep() const;
    /// The rows of all tabs that are of this tab's kind.
    std::string GetContentText() const;

    engine::AssetRef<engine::Template> rowTemplate;
    engine::Ref<engine::ScrollView> scrollView;
    std::vector<engine::Color> logColors;  // the engine's log has one for each type
    int rowsLimit = 50;
    bool isSDKLogs = false;  // shows what the packages write for testers
    // Each may be left out.
    engine::Ref<engine::Button> pauseButton;
    engine::Ref<engine::Button> clearButton;
    engine::Ref<engine::Button> copyButton;
    engine::Ref<engine::Button> saveButton;

    std::deque<Row> rows;
    int framesAtEnd = 0;  // in which the view still follows the newest row
};

}  // namespace Varnholt
