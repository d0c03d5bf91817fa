#pragma once

#include "engine/text/Font.h"
#include "engine/text/Letters.h"

namespace engine {

/// The letters that stand on one line. What divides it from the next belongs to none.
struct TextLine {
    size_t first;
    size_t end;
    float width;  // as a share of the text's size
};

/// How far the pen moves on with this letter, as a share of the text's size.
float AdvanceAt(const std::vector<Letter>& letters, size_t index, Font& font);

/// Begins a line at every line break, and before each word that leaves the room. A single word that is too
/// long stays in one piece.
std::vector<TextLine> BreakLines(const std::vector<Letter>& letters, Font& font, float room);

}  // namespace engine
