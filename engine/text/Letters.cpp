/*
 * Splits UTF-8 text into letters, each with the colour and fixed width that the tags before it
 * have set. ReadLetters tries a tag first and otherwise takes one letter, so each round shortens
 * the text. What is neither a known tag nor valid at its first byte still yields letters instead
 * of an error.
 */
#include "engine/text/Letters.h"

#include <cstdlib>

#include "engine/content/FieldReader.h"

namespace engine {

namespace {

constexpr char32_t UNREADABLE = 0xFFFD;

// Takes the first letter off the text.
char32_t TakeLetter(std::string_view& text) {
    const auto first = static_cast<unsigned char>(text[0]);
    // The leading bits of the first byte tell the length. 0 marks a byte that cannot begin a
    // letter.
    const size_t length = first < 0x80         ? 1
                          : first >> 5 == 0x06 ? 2
                          : first >> 4 == 0x0E ? 3
                          : first >> 3 == 0x1E ? 4
                                               : 0;
    // Only one byte is dropped, so reading can pick up again at the next letter.
    if (length == 0 || length > text.size()) {
        text.remove_prefix(1);
        return UNREADABLE;
    }
    // Keeps the payload bits of the first byte; each further byte adds six. C3 A9 gives 3, then 3
    // * 64 + 41 = 233, which is é.
    char32_t code = length == 1 ? first : first & (0x7Fu >> length);
    for (size_t i = 1; i < length; ++i) {
        code = code << 6 | (static_cast<unsigned char>(text[i]) & 0x3Fu);
    }
    text.remove_prefix(length);
    return code;
}

// Takes a tag off the text and notes in the letter what it says about those that follow.
bool TakeTag(std::string_view& text, Letter& letter) {
    constexpr std::string_view COLOR = "<color=";
    constexpr std::string_view FIXED_WIDTH = "<mspace=";
    const size_t end = text[0] == '<' ? text.find('>') : std::string_view::npos;
    // The text is left untouched whenever this returns false, so the bracket is then read as an
    // ordinary letter.
    if (end == std::string_view::npos) {
        return false;
    }
    const std::string tag(text.substr(0, end));
    if (tag == "</color") {
        letter.color.reset();
    } else if (tag == "</mspace") {
        letter.fixedWidth = 0;
    } else if (tag.starts_with(COLOR)) {
        FieldReader(JsonStyle::Field).Read(Json(tag.substr(COLOR.size())), letter.color.emplace());
    } else if (tag.starts_with(FIXED_WIDTH)) {
        // strtof stops at the first character that is no part of the number, so a unit behind it
        // is ignored.
        letter.fixedWidth = std::strtof(tag.c_str() + FIXED_WIDTH.size(), nullptr);
    } else {
        return false;
    }
    text.remove_prefix(end + 1);
    return true;
}

}  // namespace

std::vector<Letter> ReadLetters(std::string_view text, bool hasTags) {
    std::vector<Letter> letters;
    // A letter takes at least one byte, so this is always enough room.
    letters.reserve(text.size());
    Letter letter;
    while (!text.empty()) {
        if (!hasTags || !TakeTag(text, letter)) {
            letter.code = TakeLetter(text);
            letters.push_back(letter);
        }
    }
    return letters;
}

std::string FirstLetters(std::string_view text, size_t count) {
    size_t end = 0;
    for (size_t letters = 0; end < text.size(); ++end) {
        // Stops where the letter after the last wanted one begins, so that all bytes of the last
        // one are kept. Tags are not recognised here and count like other text.
        if (BeginsLetter(text[end]) && letters++ == count) {
            break;
        }
    }
    return std::string(text.substr(0, end));
}

}  // namespace engine
