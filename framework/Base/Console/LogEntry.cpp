#include "framework/Base/Console/LogEntry.h"

#include "engine/app/Clipboard.h"

namespace Varnholt {

namespace {

constexpr float MARGIN = 10;

bool BeginsLetter(char byte) {
    return (static_cast<unsigned char>(byte) & 0xC0) != 0x80;
}

// The first line, cut after 100 letters.
std::string Shorten(const std::string& text) {
    constexpr int MOST_LETTERS = 100;
    const size_t lineEnd = text.find('\n');
    const size_t end = lineEnd == 0 ? text.size() : std::min(lineEnd, text.size());
    int letters = 0;
    for (size_t i = 0; i < end; ++i) {
        if (BeginsLetter(text[i]) && ++letters > MOST_LETTERS) {
            return text.substr(0, i) + "...";
        }
    }
    return text.substr(0, end) + (letters == MOST_LETTERS ? "..." : "");
}

// Paths and other words that are longer than a row go on in the next line.
std::string BreakLongWords(const std::string& text) {
    constexpr int MOST_LETTERS = 44;
    std::string broken;
    int letters = 0;
    for (const char each : text) {
        letters = each == ' ' || each == '\n' ? 0 : letters + BeginsLetter(each);
        if (letters > MOST_LETTERS) {
            broken += '\n';
            letters = 1;
        }
        broken += each;
    }
    return broken;
}

}  // namespace

void LogEntry::OnCreated() {
    button->Clicked.Subscribe(this, [this] {
        isShowingAll = !isShowingAll;
        ShowText();
        Toggled.Raise();
    });
    copyButton->Clicked.Subscribe(this, &LogEntry::CopyToClipboard);
}

void LogEntry::Init(const std::string& newText, const engine::Color& color) {
    fullText = newText;
    text->color = color;
    ShowText();
}

void LogEntry::UpdateText(const std::string& newText) {
    fullText = newText;
    ShowText();
}

void LogEntry::ShowCount(int count) {
    if (counterText) {
        counterText->SetText(count > 1 ? std::to_string(count) : "");
    }
}

void LogEntry::ShowText() {
    text->SetText(BreakLongWords(isShowingAll ? fullText : Shorten(fullText)));
    engine::RectOf(Owner()).SetHeight(text->PreferredHeight() + MARGIN);
}

void LogEntry::CopyToClipboard() {
    engine::Clipboard::SetText(fullText);
    StartRoutine(ShowCopied());
}

engine::Routine LogEntry::ShowCopied() {
    copyButtonText->SetText("Coppied!");
    co_yield engine::Seconds(3);
    copyButtonText->SetText("Copy");
}

}  // namespace Varnholt
