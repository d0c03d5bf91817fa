#pragma once

#include <string>

#include "engine/interface/Button.h"
#include "engine/interface/Text.h"

namespace Varnholt {

/// A row of text in the console. It shows the first line; a tap shows all of it, or the first line again.
class LogEntry : public engine::Component {
public:
    void Init(const std::string& text, const engine::Color& color = engine::WHITE);
    void UpdateText(const std::string& text);
    /// How often the same came in a row. Nothing is shown for 1.
    void ShowCount(int count);

    /// As a tap does.
    void Toggle();
    /// Raised when it has become longer or shorter.
    engine::Event<void()> Toggled;

    FIELDS(LogEntry, engine::Component, text, counterText, button, copyButton, copyButtonText)

protected:
    void OnCreated() override;

private:
    void ShowText();
    void CopyToClipboard();
    engine::Routine ShowCopied();

    engine::Ref<engine::Text> text;
    engine::Ref<engine::Button> button;
    // A row without a counter, or without a copy button, leaves them out.
    engine::Ref<engine::Text> counterText;
    engine::Ref<engine::Button> copyButton;
    engine::Ref<engine::Text> copyButtonText;

    std::string fullText;
    bool isShowingAll = false;
};

}  // namespace Varnholt
