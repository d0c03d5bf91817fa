/*
 * Turns pairs into the text of a save file and back. MakePair writes a value in the simple form
 * where a trial reading shows that it survives, and as an escaped JSON string otherwise. Writer
 * joins the finished pairs, FillUp pads the result, and Read parses it, white space included.
 */
#include "framework/Base/SaveText.h"

#include <optional>

#include "engine/content/Json.h"
#include "engine/text/Letters.h"

namespace Varnholt::SaveText {

using engine::Json;

namespace {

bool IsPlain(std::string_view text) {
    // True for an empty text as well, so Quote returns that early and may look at the first
    // character of all others.
    return std::ranges::all_of(text,
                               [](unsigned char each) { return each >= ' ' && each != '"' && each != '\\'; });
}

std::string QuoteAsJson(const std::string& text) {
    const std::string quoted = engine::ToText(Json(text));
    // The outer quotes are cut off because MakePair sets its own.
    return quoted.substr(1, quoted.size() - 2);
}

// Puts a backslash before every quote that has none.
std::string MarkPlainQuotes(const std::string& text) {
    std::string marked;
    for (size_t i = 0; i < text.size(); ++i) {
        if (text[i] == '"' && (i == 0 || text[i - 1] != '\\')) {
            marked += '\\';
        }
        marked += text[i];
    }
    return marked;
}

std::string ReplaceAll(std::string text, std::string_view from, std::string_view to) {
    // The search goes on behind what was put in. MarkQuotes puts in a quote again, which would
    // otherwise be found without end.
    for (size_t at = text.find(from); at != std::string::npos; at = text.find(from, at + to.size())) {
        text.replace(at, from.size(), to);
    }
    return text;
}

// What a reader of the file finds when this stands between the quotes; nothing when it could not be read.
std::optional<std::string> Unquote(const std::string& quoted) {
    const Json json = Json::parse("\"" + quoted + "\"", nullptr, false);
    return json.is_string() ? std::optional(json.get<std::string>()) : std::nullopt;
}

std::string Quote(const std::string& value, bool isSetAsJson) {
    if (IsPlain(value)) {
        return value;
    }
    // The form of earlier versions, as long as it gives the value back.
    const std::string simple = value[0] == '{' ? MarkPlainQuotes(value) : value;
    const std::optional<std::string> found = Unquote(simple);
    // SetJSON hands over {\"a\":1}, which a reader finds as {"a":1}. That differs from the value,
    // but marking its quotes gives the value again, so the simple form stays. A plain a\b would be
    // read as a backspace and goes on to QuoteAsJson.
    if (found && (*found == value || (isSetAsJson && MarkQuotes(*found) == value))) {
        return simple;
    }
    return QuoteAsJson(value);
}

}  // namespace

std::string MakeValid(const std::string& text) {
    const bool isAscii = std::ranges::all_of(text, [](unsigned char each) { return each < 0x80; });
    // ASCII is valid UTF-8 already and skips the way through JSON and back.
    return isAscii ? text : Json::parse(engine::ToText(Json(text))).get<std::string>();
}

std::string MarkQuotes(const std::string& json) {
    return ReplaceAll(json, "\"", "\\\"");
}

std::string UnmarkQuotes(const std::string& marked) {
    return ReplaceAll(marked, "\\\"", "\"");
}

std::string MakePair(const std::string& key, const std::string& value, bool isSetAsJson) {
    return "\n\t\t{\n\t\t\t\"k\":\"" + Quote(key, false) + "\",\n\t\t\t\"v\":\"" + Quote(value, isSetAsJson) +
           "\"\n\t\t}";
}

void Writer::Add(std::string_view pair) {
    text.append(std::exchange(isFirst, false) ? "" : ",").append(pair);
}

std::string Writer::Finish() {
    return std::move(text) + "\n\t]\n}";
}

std::string FillUp(std::string text) {
    constexpr std::ptrdiff_t SIZE = 100'000;
    const std::ptrdiff_t characters = std::ranges::count_if(text, engine::BeginsLetter);
    // Counts letters, not bytes. A text of 300 letters gets a line break and 99,699 spaces, which
    // makes 100,000; a text of that length or more stays as it is.
    if (characters < SIZE) {
        text += '\n';
        text.append(static_cast<size_t>(SIZE - characters - 1), ' ');
    }
    return text;
}

engine::OrderedMap<std::string, std::string> Read(std::string_view text) {
    const Json json = engine::ParseJson(text);
    const auto pairs = json.find("pairs");
    if (pairs == json.end() || !pairs->is_array()) {
        // Thrown as the same type as a syntax error, so SaveFiles::Read treats JSON without the
        // list as a broken file and tries the next one. An empty list is no error and gives no
        // pairs.
        throw engine::JsonError("there is no list of pairs");
    }
    engine::OrderedMap<std::string, std::string> found;
    for (const Json& pair : *pairs) {
        const bool isWhole = pair.is_object() && pair.contains("k") && pair.contains("v");
        // A pair that lacks a part, or holds something other than texts, is skipped; the rest of
        // the file still counts.
        if (isWhole && pair["k"].is_string() && pair["v"].is_string()) {
            found.Set(pair["k"].get<std::string>(), pair["v"].get<std::string>());
        }
    }
    return found;
}

}  // namespace Varnholt::SaveText
