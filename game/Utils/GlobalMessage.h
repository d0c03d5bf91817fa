#pragma once

#include <string>

#include "engine/interface/Image.h"
#include "engine/interface/Text.h"

namespace Utils {

enum class GlobalMessageType { AdUnavailable };

/// A short message over everything that goes away by itself. The first one that is made serves the game;
/// where there is none, nothing is shown.
class GlobalMessage : public engine::Component {
public:
    static void Show(GlobalMessageType type);
    static void Hide();
    static bool IsShown();

    FIELDS(GlobalMessage, engine::Component, fade, panelText)

protected:
    void OnCreated() override;

private:
    engine::Routine ShowPanel(std::string text);
    void ToggleFade(bool isOn);
    void HidePanel();
    engine::Object& Panel() const { return *panelText->Owner().Parent(); }

    static inline engine::Ref<GlobalMessage> instance;

    engine::Ref<engine::Image> fade;      // the veil behind the message
    engine::Ref<engine::Text> panelText;  // directly below the panel
    engine::RoutineHandle routine;
};

}  // namespace Utils
