#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/objects/Object.h"

/// The testers' hidden console, as other packages and the game use it. All of this may be called at any time:
/// what comes before the console is kept for it, so nobody has to wait.
namespace Varnholt::DebugConsole {

/// Raised when a tester opens it, and when it closes.
engine::Event<void()>& Shown();
engine::Event<void()>& Hidden();

/// Adds a tab with a button of its name. The template is opened when the console makes the tab, which is then
/// handed to the callback. A tab has no base class: it is any object of the interface, switched on while it
/// is seen.
void AddTab(const std::string& name, const std::string& tabTemplate,
            engine::Callback<void(engine::Object& tab)> whenMade = {});
/// Takes away the first tab of this name.
void RemoveTab(const std::string& name);

/// A word that testers can type. It is called with the whole line; a command of the same name takes its
/// place. One for the locked console also works in the field in which the code is typed.
void AddCommand(const std::string& name, const std::string& description,
                engine::Callback<void(const std::string& line)> command, bool isForLockedConsole = false);

}  // namespace Varnholt::DebugConsole
