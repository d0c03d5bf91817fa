#pragma once

#include <string>

#include "engine/interface/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"

namespace Varnholt {

/// Opens a tab of the console, and warns of what has happened there.
class ConsoleButton : public engine::Component {
public:
    engine::Event<void()> WarningChanged;

    engine::Event<void()>& Clicked() { return button->Clicked; }

    void SetButtonText(const std::string& newText) { text->SetText(newText); }

    /// Marks the button of the tab that is seen.
    void SetOpen(bool isOpen) { openMark->SetActive(isOpen); }

    void SetWarning(const engine::Color& color, bool isError);
    void ClearWarning();

    bool HasWarning() const { return warningImage->Owner().IsSwitchedOn(); }
    bool HasError() const { return hasError; }
    const engine::Color& WarningColor() const { return warningImage->color; }

    FIELDS(ConsoleButton, engine::Component, button, text, openMark, warningImage)

private:
    engine::Ref<engine::Button> button;
    engine::Ref<engine::Text> text;
    engine::Ref<engine::Object> openMark;
    engine::Ref<engine::Image> warningImage;

    bool hasError = false;
};

}  // namespace Varnholt
