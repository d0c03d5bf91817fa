#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "engine/base/Maths.h"

namespace engine {

/// A letter of a text, with what the tags around it say.
struct Letter {
    char32_t code = 0;
    std::optional<Color> color;  // instead of the text's own
    float fixedWidth = 0;        // as a share of the text's size; 0 for the letter's own width
};

/// Splits a text in UTF-8 into its letters and takes out the tags: <color=#rrggbb> or <color=#rrggbbaa> up to
/// </color>, and <mspace=0.4em>, which makes all letters equally wide, up to </mspace>. Whatever else stands
/// between such brackets is text, and so is everything where no tags are wanted.
std::vector<Letter> ReadLetters(std::string_view text, bool hasTags = true);

/// Whether a letter begins with this byte of a text in UTF-8, or only goes on.
constexpr bool BeginsLetter(char byte) {
    return (static_cast<unsigned char>(byte) & 0xC0) != 0x80;
}

/// Cuts a text in UTF-8 after so many whole letters.
std::string FirstLetters(std::string_view text, size_t count);

}  // namespace engine
