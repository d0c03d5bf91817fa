/*
 * Reads and parses one file of the content, putting the file's name in front of what went wrong.
 */
#include "engine/content/ContentFile.h"

#include <fmt/format.h>

#include "engine/content/Json.h"
#include "engine/files/ContentFiles.h"

namespace engine {

Json ReadContentFile(const std::string& file) {
    const auto text = ContentFiles::Read(file);
    if (!text) {
        throw std::runtime_error(fmt::format("{}: there is no such file", file));
    }
    try {
        // Refused, since the later of two equal keys would otherwise win without a word.
        Json json = ParseJson(*text, DoubleKeys::Refuse);
        if (json.is_object()) {
            return json;
        }
    } catch (const JsonError& error) {
        throw std::runtime_error(fmt::format("{}: {}", file, error.what()));
    }
    throw std::runtime_error(fmt::format("{}: an object is wanted at the top of the file", file));
}

}  // namespace engine
