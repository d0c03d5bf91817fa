/*
 * Lets one field at a time take what the keyboard sends. Focus, gained by a click or by
 * SetFocused, subscribes the field, and Type and Press then make a new text from letters and keys
 * and hand it to Change. Return, Back, a touch elsewhere or the loss of focus by code lead to
 * EndEdit. The text is kept whole, while ShowText gives the label only as much of its end as fits.
 */
#include "engine/interface/TextField.h"

#include "engine/app/Clipboard.h"
#include "engine/input/Touches.h"
#include "engine/interface/PointerEvents.h"
#include "engine/text/Letters.h"

namespace engine {

namespace {

constexpr const char* CURSOR = "_";
constexpr const char* DOT = "•";

Ref<TextField> focused;

int CountLetters(const std::string& text) {
    return static_cast<int>(std::ranges::count_if(text, BeginsLetter));
}

// Works on bytes: of a letter with three, the loop removes the last two and substr the first. An
// empty text stays empty.
std::string WithoutLastLetter(std::string text) {
    while (!text.empty() && !BeginsLetter(text.back())) {
        text.pop_back();
    }
    return text.substr(0, text.empty() ? 0 : text.size() - 1);
}

std::string WithoutFirstLetter(const std::string& text) {
    // Starts behind the first byte, so the text must not be empty.
    const auto next = std::ranges::find_if(text.begin() + 1, text.end(), BeginsLetter);
    return {next, text.end()};
}

// More than any field has room for, also when somebody has pasted a whole file.
std::string LastLetters(const std::string& text) {
    constexpr size_t MOST_BYTES = 400;
    // Of 1000 bytes it starts at 600, then moves on to the next beginning of a letter so that none
    // is cut in half.
    size_t start = text.size() - std::min(text.size(), MOST_BYTES);
    while (start < text.size() && !BeginsLetter(text[start])) {
        ++start;
    }
    return text.substr(start);
}

std::string Dots(int count) {
    std::string dots;
    for (int i = 0; i < count; ++i) {
        dots += DOT;
    }
    return dots;
}

bool IsOnField(const Touch& touch, const TextField& field) {
    const Ref<Object> object = PointerEvents::HitAt(touch.position).object;
    return object && object->GetInParents<TextField>() == &field;
}

}  // namespace

void TextField::SetText(std::string newText) {
    text = std::move(newText);
    ShowText();
}

bool TextField::IsFocused() const {
    return focused.Get() == this;
}

void TextField::SetFocused(bool isWanted) {
    if (isWanted == IsFocused()) {
        return;
    }
    if (!isWanted) {
        EndEdit();
        return;
    }
    if (focused) {
        // The other field ends before this one subscribes, so no key reaches both.
        focused->EndEdit();
    }
    focused = this;
    textBefore = text;
    Keyboard::SetWanted(true);
    Keyboard::Typed().Subscribe(this, &TextField::Type);
    Keyboard::Pressed().Subscribe(this, &TextField::Press);
    ShowText();
}

void TextField::OnPointerClick(PointerEvent&) {
    SetFocused(true);
}

void TextField::OnDisabled() {
    if (IsFocused()) {
        // Unlike EndEdit, this raises no Ended.
        GiveBackKeyboard();
    }
}

void TextField::Update() {
    if (!IsFocused()) {
        return;
    }
    for (const Touch& touch : Touches::All()) {
        if (touch.phase == TouchPhase::Began && !IsOnField(touch, *this)) {
            EndEdit();
            // A second new touch in the same frame would otherwise end the edit again.
            return;
        }
    }
}

void TextField::Type(const std::string& letters) {
    std::string newText = text;
    std::ranges::copy_if(letters, std::back_inserter(newText),
                         [](char each) { return static_cast<unsigned char>(each) >= ' '; });
    // Cuts at the end, so what stood there before survives a paste that is too long. A limit of 0
    // means none.
    while (mostLetters > 0 && CountLetters(newText) > mostLetters) {
        newText = WithoutLastLetter(newText);
    }
    Change(newText);
}

void TextField::Press(Key key) {
    switch (key) {
        case Key::Return:
            return EndEdit();
        case Key::Backspace:
            return Change(WithoutLastLetter(text));
        case Key::Paste:
            return Type(Clipboard::Text());
        case Key::Back:
            // Restored before the end, so that Ended already carries the old text.
            Change(textBefore);
            return EndEdit();
    }
}

void TextField::Change(std::string newText) {
    if (newText != text) {
        SetText(std::move(newText));
        Changed.Raise(text);
    }
}

void TextField::EndEdit() {
    // Comes first, so that a listener finds the field without focus and may focus it or another
    // one.
    GiveBackKeyboard();
    Ended.Raise(std::string(text));  // whoever hears it may empty the field
}

void TextField::GiveBackKeyboard() {
    focused = nullptr;
    Keyboard::SetWanted(false);
    Keyboard::Typed().Unsubscribe(this);
    Keyboard::Pressed().Unsubscribe(this);
    ShowText();
}

void TextField::ShowText() {
    if (placeholder) {
        placeholder->Owner().SetActive(text.empty() && !IsFocused());
    }
    if (!label) {
        return;
    }
    // The end of a long text is what people look at.
    std::string shown = LastLetters(isMasked ? Dots(CountLetters(text)) : text);
    const std::string cursor = IsFocused() ? CURSOR : "";
    label->SetText(shown + cursor);
    // Letters go from the front until the rest fits together with the cursor; if none fits, the
    // cursor stands alone.
    while (!shown.empty() && label->PreferredWidth() > label->GetRect().Size().x) {
        shown = WithoutFirstLetter(shown);
        label->SetText(shown + cursor);
    }
}

}  // namespace engine
