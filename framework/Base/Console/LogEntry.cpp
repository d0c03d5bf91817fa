/*
 * Shows a text either shortened or whole and fits the row's height to it. Init, UpdateText and
 * Toggle all go through ShowText, so the text and the height change together; fullText stays
 * untouched by the shortening.
 */
#include "framework/Base/Console/LogEntry.h"

#include "engine/app/Clipboard.h"
#include "framework/Base/Console/LongTexts.h"

namespace Varnholt {

namespace {

constexpr float MARGIN = 10;
constexpr int MOST_LETTERS_OF_WORD = 44;

}  // namespace

void LogEntry::OnCreated() {
    button->Clicked.Subscribe(this, &LogEntry::Toggle);
    if (copyButton) {
        copyButton->Clicked.Subscribe(this, &LogEntry::CopyToClipboard);
    }
}

void LogEntry::Init(const std::string& newText, const engine::Color& color) {
    fullText = newText;
    text->color = color;
    ShowText();
}

void LogEntry::UpdateText(const std::string& newText) {
    // An opened row stays open with its new text.
    fullText = newText;
    ShowText();
}

void LogEntry::ShowCount(int count) {
    if (counterText) {
        counterText->SetText(count > 1 ? std::to_string(count) : "");
    }
}

void LogEntry::Toggle() {
    isShowingAll = !isShowingAll;
    ShowText();
    Toggled.Raise();
}

void LogEntry::ShowText() {
    text->SetText(
        LongTexts::BreakWords(isShowingAll ? fullText : LongTexts::Shorten(fullText), MOST_LETTERS_OF_WORD));
    // After SetText, because the height comes from the text now shown.
    engine::RectOf(Owner()).SetHeight(text->PreferredHeight() + MARGIN);
}

void LogEntry::CopyToClipboard() {
    // The whole text, also when the row shows only its start.
    engine::Clipboard::SetText(fullText);
    StartRoutine(ShowCopied());
}

engine::Routine LogEntry::ShowCopied() {
    copyButtonText->SetText("Coppied!");
    co_yield engine::Seconds(3);
    copyButtonText->SetText("Copy");
}

}  // namespace Varnholt
