/*
 * Lets a tester into the console and runs what is typed there. Enough presses in a row in one
 * corner of the screen bring up the text field; the right code typed there opens the console, and
 * after that the same field takes commands. Whether the console is open is kept in SDKDebug, which
 * decides here between refreshing the panel and counting down the field's time. Field and panel
 * are made on first use and afterwards only shown and hidden. The open state is saved, so the next
 * start restores it.
 */
#include "framework/Base/Console/ConsoleController.h"

#include "engine/app/Screen.h"
#include "engine/base/Time.h"
#include "engine/content/Template.h"
#include "engine/input/Touches.h"
#include "engine/interface/PointerEvents.h"
#include "framework/Base/Console/ConsoleLock.h"
#include "framework/Base/Console/DebugConsole.h"
#include "framework/Base/SDKDebug.h"
#include "framework/Base/SavedData.h"

namespace Varnholt {

namespace {

constexpr const char* KEY_SAVED_STATE = "debug_console_enabled";
constexpr int PRESSES = 7;
constexpr double PAUSE = 1;  // seconds between a press that was for the game and the first that counts
constexpr double FIELD_SECONDS = 15;

engine::Object& Make(const std::string& name, engine::Object& parent) {
    return engine::Assets::Open<engine::Template>("templates/console/" + name)->Copy(&parent);
}

// Who just misses a thing means it all the same, and a roof is seen higher up than its house answers.
bool IsAnythingNear(engine::Vec2 point) {
    constexpr float REACH = 0.1f;  // as a share of the screen's height
    const float reach = REACH * engine::Screen::Size().y;
    for (const float x : {-reach, 0.0f, reach}) {
        for (const float y : {-reach, 0.0f, reach}) {
            if (engine::PointerEvents::HitAt(point + engine::Vec2(x, y))) {
                return true;
            }
        }
    }
    return false;
}

}  // namespace

void ConsoleController::OnStarted() {
    if (!ConsoleLock::CanBeOpened()) {
        SetEnabled(false);
        return;
    }
    DebugConsole::AddCommand("close", "Closes console", {this, [this](const std::string&) { Close(); }});
    DebugConsole::AddCommand("help", "List of all commands",
                             {this, [this](const std::string&) { ListAllCommands(); }});
    SDKDebug::ErrorShown().Subscribe(this, &ConsoleController::ShowError);
    // Show comes first, so that ShowField makes the field with the hint for commands and not the
    // one for the code.
    if (SavedData::GetInt(KEY_SAVED_STATE) > 0) {
        Show();
        ShowField();
    }
}

void ConsoleController::Update() {
    CountPresses();
    if (SDKDebug::IsConsoleOpen()) {
        console->Refresh();
    } else if (isFieldShown) {
        // The time runs only while the console is closed; an open one stays until it is closed.
        timeout -= engine::Time::UnscaledDelta();
        if (timeout <= 0) {
            Close();
        }
    }
}

void ConsoleController::CountPresses() {
    const float height = engine::Screen::Size().y;
    // Both sides are shares of the screen's height, so the area keeps its shape on any screen.
    // With a height of 1000 and an actionArea of (0.2, 0.2) it starts at (0, 800) and is 200 wide
    // and high.
    const engine::Rect area{{0, height * (1 - actionArea.y)}, actionArea * height};
    for (const engine::Touch& touch : engine::Touches::All()) {
        if (touch.finger == 0 && touch.phase == engine::TouchPhase::Began) {
            // A child hammers on whatever lies there, and goes on when it has gone.
            const double now = engine::Time::RealNow();
            // A press during the pause counts as the game's too and starts the pause again. After
            // one on a button at second 10, a press at 10.5 moves the end from 11 to 11.5.
            const bool isForGame = now < countingFrom || IsAnythingNear(touch.position);
            if (isForGame) {
                countingFrom = now + PAUSE;
            }
            // One press outside the area or for the game sets the count back to 0, so all seven
            // must come in a row.
            countedPresses = area.Contains(touch.position) && !isForGame ? countedPresses + 1 : 0;
        }
    }
    if (!isFieldShown && countedPresses >= PRESSES) {
        countedPresses = 0;
        ShowField();
    }
}

void ConsoleController::ShowField() {
    if (!input) {
        input = Make("Input", Owner());
        field = input->GetInChildren<engine::TextField>();
        field->Ended.Subscribe(this, &ConsoleController::OnTextEntered);
    }
    input->SetActive(true);
    ShowHint();
    isFieldShown = true;
    timeout = FIELD_SECONDS;
}

void ConsoleController::Show() {
    if (SDKDebug::IsConsoleOpen()) {
        return;
    }
    if (!console) {
        console = Make("Console", Owner()).Get<Console>();
        // The field is looked up when the menu changes and not here: when a saved open state is
        // restored, Show runs before ShowField has made it.
        console->MenuShown.Subscribe(this, [this](bool isShown) { input->SetActive(isShown); });
    }
    console->Owner().SetActive(true);
    // Has to precede ShowHint, which chooses its text by this flag.
    SDKDebug::SetConsoleOpen(true);
    ShowHint();
    SavedData::SetInt(KEY_SAVED_STATE, 1);
    DebugConsole::Shown().Raise();
}

void ConsoleController::Close() {
    // Presses are counted while the field is shown as well; without this, seven of them would
    // bring it back at the next Update.
    countedPresses = 0;
    isFieldShown = false;
    SDKDebug::SetConsoleOpen(false);
    if (console) {
        console->Owner().SetActive(false);
    }
    if (input) {
        input->SetActive(false);
    }
    SavedData::SetInt(KEY_SAVED_STATE, 0);
    DebugConsole::Hidden().Raise();
}

void ConsoleController::OnTextEntered(const std::string& text) {
    field->SetText("");
    if (ConsoleLock::IsOpenedBy(text)) {  // also when it is open: no log must name the code
        Show();
    } else {
        RunCommand(text);
    }
}

void ConsoleController::RunCommand(const std::string& text) {
    // "help me" gives "help". Without a space find returns npos and the whole text is the word; a
    // leading space gives an empty word, which an open console ignores unless a command has that
    // name.
    const std::string word = text.substr(0, text.find(' '));
    const DebugConsole::Command* found = DebugConsole::Commands().Find(word);
    if (!SDKDebug::IsConsoleOpen()) {
        // While the console is closed, only commands marked for it run. Everything else, a wrong
        // code or an empty entry included, closes the field without an answer.
        found && found->isForLockedConsole ? found->run(text) : Close();
    } else if (found) {
        const auto run = found->run;  // it may add commands
        run(text);
    } else if (!word.empty()) {
        console->Answer("Command '" + word + "' not found, use 'help' to get all commands");
    }
}

void ConsoleController::ListAllCommands() {
    std::string list = "List of all available commands:";
    for (const auto& [name, command] : DebugConsole::Commands()) {
        list += fmt::format("\n'{}' - {}", name, command.description);
    }
    console->Answer(list);
}

void ConsoleController::ShowHint() {
    if (field) {
        field->SetPlaceholder(SDKDebug::IsConsoleOpen() ? "Tap to type a command, such as help"
                                                        : "Tap to type the code");
    }
}

void ConsoleController::ShowError(const std::string& text) {
    // An error that comes while the console is closed is dropped here and not kept for the next
    // opening.
    if (SDKDebug::IsConsoleOpen()) {
        console->ShowError(text);
    }
}

}  // namespace Varnholt
