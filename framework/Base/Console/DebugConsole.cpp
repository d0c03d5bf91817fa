/*
 * Holds what packages add to the console. A tab goes straight to a living Console; without one it
 * waits in waitingTabs until TakeWaitingTabs hands the list over. Commands stay in one map here,
 * whether or not a Console exists, and are read through Commands.
 */
#include "framework/Base/Console/DebugConsole.h"

#include "framework/Base/Console/Console.h"
#include "framework/Base/Console/ConsoleAdditions.h"

namespace Varnholt::DebugConsole {

namespace {

engine::OrderedMap<std::string, Command> commands;
std::vector<NewTab> waitingTabs;

}  // namespace

engine::Event<void()>& Shown() {
    // Made on the first call, so subscribing works however early it comes.
    static engine::Event<void()> event;
    return event;
}

engine::Event<void()>& Hidden() {
    static engine::Event<void()> event;
    return event;
}

void AddTab(const std::string& name, const std::string& tabTemplate,
            engine::Callback<void(engine::Object&)> whenMade) {
    if (Console* console = Console::Instance()) {
        console->AddTab({name, tabTemplate, std::move(whenMade)});
    } else {
        waitingTabs.push_back({name, tabTemplate, std::move(whenMade)});
    }
}

void RemoveTab(const std::string& name) {
    // Without a console only the waiting list is searched, and an unknown name changes nothing.
    if (Console* console = Console::Instance()) {
        console->RemoveTab(name);
    } else if (const auto found = std::ranges::find(waitingTabs, name, &NewTab::name);
               found != waitingTabs.end()) {
        waitingTabs.erase(found);
    }
}

void AddCommand(const std::string& name, const std::string& description,
                engine::Callback<void(const std::string&)> command, bool isForLockedConsole) {
    commands.Set(name, {description, std::move(command), isForLockedConsole});
}

const engine::OrderedMap<std::string, Command>& Commands() {
    return commands;
}

std::vector<NewTab> TakeWaitingTabs() {
    // Leaves the list empty, so no tab is handed out twice.
    return std::exchange(waitingTabs, {});
}

}  // namespace Varnholt::DebugConsole
