/*
 * Measures letters and breaks a text into lines greedily: BreakLines adds up what AdvanceAt gives
 * for each letter and goes back to the last space when a word leaves the room.
 */
#include "engine/text/Lines.h"

namespace engine {

float AdvanceAt(const std::vector<Letter>& letters, size_t index, Font& font) {
    const Letter& letter = letters[index];
    if (letter.fixedWidth > 0) {
        return letter.fixedWidth;
    }
    const float kerning = index + 1 < letters.size() ? font.Kerning(letter.code, letters[index + 1].code) : 0;
    return font.Advance(letter.code) + kerning;
}

std::vector<TextLine> BreakLines(const std::vector<Letter>& letters, Font& font, float room) {
    std::vector<TextLine> lines;
    TextLine line{0, 0, 0};
    TextLine upToSpace = line;  // the part of the line that ends before its last space
    for (size_t i = 0; i < letters.size(); ++i) {
        const char32_t code = letters[i].code;
        line.end = i;
        if (code == '\n') {
            lines.push_back(line);
            line = upToSpace = {i + 1, i + 1, 0};
            continue;
        }
        if (code == ' ') {
            upToSpace = line;
        }
        line.width += AdvanceAt(letters, i, font);
        // With letters 1 wide and room for 4, "ab cd" overflows at d: "ab" is pushed with width 2,
        // and reading starts again at c. With nothing before the space no cut is made, so an
        // overlong word stays whole.
        if (line.width > room && code != ' ' && upToSpace.end > upToSpace.first) {
            lines.push_back(upToSpace);
            i = upToSpace.end;
            line = upToSpace = {i + 1, i + 1, 0};
        }
    }
    line.end = letters.size();
    lines.push_back(line);
    return lines;
}

}  // namespace engine
