#include "framework/Base/Console/LongTexts.h"

#include <algorithm>

namespace Varnholt::LongTexts {

namespace {

bool BeginsLetter(char byte) {
    return (static_cast<unsigned char>(byte) & 0xC0) != 0x80;
}

}  // namespace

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

std::string BreakWords(const std::string& text, int mostLetters) {
    std::string broken;
    int letters = 0;
    for (const char each : text) {
        letters = each == ' ' || each == '\n' ? 0 : letters + BeginsLetter(each);
        if (letters > mostLetters) {
            broken += '\n';
            letters = 1;
        }
        broken += each;
    }
    return broken;
}

}  // namespace Varnholt::LongTexts
