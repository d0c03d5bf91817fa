#pragma once

#include <vector>

#include "engine/content/Template.h"
#include "engine/interface/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/interface/TextField.h"
#include "game/Debug/DebugCommandHolder.h"

namespace Debug {

/// A cheat and what carries it out. It is given the whole line, as if it had been typed.
struct DebugCommandData {
    DebugCommand command;
    engine::Callback<void(const std::string& line)> callback;
};

/// Runs one cheat, with whatever stands in the panel's text field behind its word.
class CheatsButton : public engine::Component {
public:
    using GetArgumentCallback = engine::Callback<std::string()>;

    void Init(const DebugCommandData& command, const GetArgumentCallback& getArgument);

    FIELDS(CheatsButton, engine::Component, text, imageRenderer, button, requiresArgumentsColor)

private:
    void CallCommand();

    engine::Ref<engine::Text> text;
    engine::Ref<engine::Image> imageRenderer;
    engine::Ref<engine::Button> button;
    engine::Color requiresArgumentsColor = engine::WHITE;

    DebugCommandData commandData;
    GetArgumentCallback argumentCallback;
};

/// The cheats of one type, under its name.
class CheatsSection : public engine::Component {
public:
    void Init(const std::string& name, const std::vector<DebugCommandData>& commands,
              const CheatsButton::GetArgumentCallback& getArgument);

    FIELDS(CheatsSection, engine::Component, title, buttonTemplate, buttonsHolder)

private:
    engine::Ref<engine::Text> title;
    engine::AssetRef<engine::Template> buttonTemplate;  // a CheatsButton
    engine::Ref<engine::Object> buttonsHolder;
};

/// The console's tab "Cheats": a button for each cheat, and one text field for what some of them want to
/// know.
class CheatsPanel : public engine::Component {
public:
    void SpawnSections(const std::vector<DebugCommandData>& commands);

    FIELDS(CheatsPanel, engine::Component, sectionTemplate, argumentField, sectionHolder)

private:
    engine::AssetRef<engine::Template> sectionTemplate;  // a CheatsSection
    engine::Ref<engine::TextField> argumentField;
    engine::Ref<engine::Object> sectionHolder;
};

}  // namespace Debug
