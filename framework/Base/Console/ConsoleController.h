#pragma once

#include "engine/interface/TextField.h"
#include "framework/Base/Console/Console.h"

namespace Varnholt {

/// Opens the testers' console for those who know how: seven presses in the upper left corner, but neither
/// near anything that can be touched in the game nor right after, bring up a field, and the code opens the
/// console. It stays open over restarts, until "close" is typed. It sits below the framework's root; nothing
/// that can be seen is made before a tester wants it.
class ConsoleController : public engine::Component {
public:
    FIELDS(ConsoleController, engine::Component, actionArea)

protected:
    void OnStarted() override;

private:
    void Update() override;
    void CountPresses();
    void ShowField();
    void Show();
    void Close();
    void OnTextEntered(const std::string& text);
    void RunCommand(const std::string& text);
    void ListAllCommands();
    void ShowHint();
    void ShowError(const std::string& text);

    engine::Vec2 actionArea{0};  // its width and height, as shares of the screen's height

    engine::Ref<engine::Object> input;     // holds the field
    engine::Ref<engine::TextField> field;  // for the code, then for commands
    engine::Ref<Console> console;
    int countedPresses = 0;   // in the corner, one after the other
    double countingFrom = 0;  // the real time until which presses are taken for the game's
    bool isFieldShown = false;
    double timeout = 0;  // until the field goes away
};

}  // namespace Varnholt
