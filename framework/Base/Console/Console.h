#pragma once

#include <string>
#include <vector>

#include "engine/interface/Image.h"
#include "framework/Base/Console/ConsoleAdditions.h"
#include "framework/Base/Console/ConsoleButton.h"
#include "framework/Base/Console/ContentText.h"
#include "framework/Base/Console/DebugLogs.h"

namespace Varnholt {

/// The panel of the console: its tabs and their buttons. ConsoleController makes it when a tester first opens
/// the console. Tabs find it above them.
class Console : public engine::Component {
public:
    /// None before the first opening.
    static Console* Instance() { return instance.Get(); }

    bool isTakingLogs = true;  // "Pause Logs" loses what comes meanwhile

    void AddTab(const DebugConsole::NewTab& tab);
    void RemoveTab(const std::string& name);
    /// None when there is no such tab.
    ConsoleButton* GetButtonForTab(const std::string& name) const;

    /// The buttons of the tabs, and all else of the console. Without them only the one that brings them back
    /// is left, and the game lies open.
    void ShowMenu(bool isShown);
    engine::Event<void(bool isShown)> MenuShown;

    /// A line in the "Logs" tab, which also warns of errors.
    void HandleLog(const DebugLog& log);
    /// What the console itself has to say. It opens the "Logs" tab, or nobody would see it.
    void Answer(const std::string& text);
    void ClearLogWarning();

    /// Once a frame while the console is open.
    void Refresh();
    void ShowError(const std::string& text);

    FIELDS(Console, engine::Component, panel, navigation, navigationMenu, tabContainer, buttonTemplate,
           warningImage, menuButton, clearButton, gameInfo, errorText)

protected:
    void OnCreated() override;

private:
    struct Tab {
        std::string name;
        engine::Ref<engine::Object> content;
        engine::Ref<ConsoleButton> button;
    };

    /// None hides them all.
    void ShowTab(const engine::Object* shown);
    void UpdateWarningImage();
    void ClearIndicator();
    void UpdateGameInfo();
    void TakeVersions();

    engine::Ref<engine::Object> panel;           // all but the menu button
    engine::Ref<engine::Object> navigation;      // the list at the left
    engine::Ref<engine::Object> navigationMenu;  // holds the buttons in it
    engine::Ref<engine::Object> tabContainer;
    engine::AssetRef<engine::Template> buttonTemplate;
    engine::Ref<engine::Image> warningImage;  // the worst of what the buttons warn of
    engine::Ref<engine::Button> menuButton;
    engine::Ref<engine::Button> clearButton;
    engine::Ref<engine::Text> gameInfo;
    engine::Ref<engine::Text> errorText;

    std::vector<Tab> tabs;
    // None once somebody has taken the tab away.
    engine::Ref<ContentText> logs;
    engine::Ref<ConsoleButton> logsButton;
    engine::Ref<ContentText> versions;
    bool hasErrors = false;
    size_t shownVersions = 0;

    static inline engine::Ref<Console> instance;
};

}  // namespace Varnholt
