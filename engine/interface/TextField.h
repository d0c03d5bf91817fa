#pragma once

#include "engine/base/Event.h"
#include "engine/input/Keyboard.h"
#include "engine/interface/PointerEvent.h"
#include "engine/interface/Text.h"

namespace engine {

/// One line that people type into. A tap gives it the keyboard; return, or a tap elsewhere, ends the edit,
/// and the back key takes back what was typed.
class TextField : public Component, public PointerClickHandler {
public:
    /// Raised for each letter that comes or goes.
    Event<void(const std::string& text)> Changed;
    /// Raised once at the end of each edit.
    Event<void(const std::string& text)> Ended;

    bool isMasked = false;  // shows dots, as for a password

    const std::string& Content() const { return text; }
    /// Tells nobody.
    void SetText(std::string newText);

    /// What is shown while there is nothing.
    void SetPlaceholder(const std::string& hint) { placeholder->SetText(hint); }

    /// Takes the keyboard, or gives it back.
    void SetFocused(bool isWanted);
    bool IsFocused() const;

    void OnPointerClick(PointerEvent&) override;

    FIELDS(TextField, Component, isMasked, label, placeholder, mostLetters)

protected:
    void OnEnabled() override { ShowText(); }
    /// An edit that is under way is given up, and nobody hears of its end.
    void OnDisabled() override;

private:
    void Update() override;
    void Type(const std::string& letters);
    void Press(Key key);
    void Change(std::string newText);
    void EndEdit();
    void GiveBackKeyboard();
    void ShowText();

    Ref<Text> label;        // shows what was typed
    Ref<Text> placeholder;  // shown while there is nothing, if there is one
    int mostLetters = 0;    // 0 for no limit

    std::string text;
    std::string textBefore;  // the edit
};

}  // namespace engine
