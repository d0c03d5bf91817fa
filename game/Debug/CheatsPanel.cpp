/*
 * Turns the list of cheats into buttons grouped by type. SpawnSections copies a section for each
 * CommandType, the section copies a button for each of its cheats, and a pressed button passes its
 * word and the text field's content to the cheat's callback as one line.
 */
#include "game/Debug/CheatsPanel.h"

#include <algorithm>
#include <iterator>

namespace Debug {

namespace {

// "add_coins" reads "ADD COINS".
std::string FormatName(std::string command) {
    std::ranges::transform(command, command.begin(), [](char each) {
        return each == '_' ? ' ' : each >= 'a' && each <= 'z' ? static_cast<char>(each - 'a' + 'A') : each;
    });
    return command;
}

}  // namespace

void CheatsButton::Init(const DebugCommandData& command, const GetArgumentCallback& getArgument) {
    commandData = command;
    argumentCallback = getArgument;
    if (command.command.requiresArguments) {
        imageRenderer->color = requiresArgumentsColor;
    }
    text->SetText(FormatName(command.command.command));
    Owner().SetName(command.command.command);
    button->Clicked.Subscribe(this, &CheatsButton::CallCommand);
}

void CheatsButton::CallCommand() {
    // The field is read at the press, not when the button is made. With "500" in it the line is
    // "add_coins 500"; with nothing in it a blank still follows the word, and the cheat finds an
    // empty argument.
    commandData.callback(commandData.command.command + " " + argumentCallback());
}

void CheatsSection::Init(const std::string& name, const std::vector<DebugCommandData>& commands,
                         const CheatsButton::GetArgumentCallback& getArgument) {
    title->SetText(name);
    for (const DebugCommandData& command : commands) {
        buttonTemplate->Copy<CheatsButton>(buttonsHolder.Get()).Init(command, getArgument);
    }
}

void CheatsPanel::SpawnSections(const std::vector<DebugCommandData>& commands) {
    // A type without cheats still gets its section, with the title alone.
    for (const auto& type : engine::EnumMembers<CommandType>()) {
        std::vector<DebugCommandData> ofType;
        std::ranges::copy_if(commands, std::back_inserter(ofType),
                             [&](const DebugCommandData& each) { return each.command.type == type.value; });
        sectionTemplate->Copy<CheatsSection>(sectionHolder.Get())
            .Init(std::string(type.name), ofType, {this, [this] { return argumentField->Content(); }});
    }
}

}  // namespace Debug
