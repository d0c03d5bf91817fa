/*
 * Turns texts of unknown length into rows for display: one function keeps a single shortened line,
 * the other keeps the whole text and breaks words that are too long. Both count letters, not
 * bytes.
 */
#include "framework/Base/Console/LongTexts.h"

#include <algorithm>

#include "engine/text/Letters.h"

namespace Varnholt::LongTexts {

std::string Shorten(const std::string& text) {
    constexpr size_t MOST_LETTERS = 100;
    const size_t lineEnd = text.find('\n');
    // Without a line break find gives npos, which min turns into the text's size.
    const size_t end = lineEnd == 0 ? text.size() : std::min(lineEnd, text.size());
    const std::string line = text.substr(0, end);
    const bool isShort = engine::FirstLetters(line, MOST_LETTERS - 1) == line;
    return isShort ? line : engine::FirstLetters(line, MOST_LETTERS) + "...";
}

std::string BreakWords(const std::string& text, int mostLetters) {
    std::string broken;
    int letters = 0;
    for (const char each : text) {
        letters = each == ' ' || each == '\n' ? 0 : letters + engine::BeginsLetter(each);
        if (letters > mostLetters) {
            // The break goes before the letter that would be too many, and that letter counts as
            // the new row's first. With mostLetters 3, "abcde" becomes "abc", then "de".
            broken += '\n';
            letters = 1;
        }
        broken += each;
    }
    return broken;
}

}  // namespace Varnholt::LongTexts
