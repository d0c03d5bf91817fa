/*
 * Decodes percent codes in one pass from left to right, so text that comes out of a code is not
 * decoded again.
 */
#include "framework/Native/UrlText.h"

#include <charconv>

namespace Varnholt {

std::string DecodeUrlText(std::string_view text) {
    constexpr int HEXADECIMAL = 16;
    constexpr size_t CODE_LENGTH = 3;
    std::string plain;
    while (!text.empty()) {
        unsigned char byte = 0;
        const std::string_view code = text.substr(0, CODE_LENGTH);
        const char* end = code.data() + code.size();
        // Both digits must be read for the end to be reached: "%20" gives byte 32, while "%2G"
        // stops at the G and only its "%" is copied.
        const bool isCode = code.size() == CODE_LENGTH && code[0] == '%' &&
                            std::from_chars(code.data() + 1, end, byte, HEXADECIMAL).ptr == end;
        plain += isCode ? static_cast<char>(byte) : text[0];
        text.remove_prefix(isCode ? CODE_LENGTH : 1);
    }
    return plain;
}

}  // namespace Varnholt
