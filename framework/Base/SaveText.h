#pragma once

#include <string>
#include <string_view>

#include "engine/base/OrderedMap.h"

/// The text of the save files: a JSON object with a list of pairs, each a key and a value. Files from every
/// earlier version must stay readable, and theirs must read what is written here, so the places of quotes,
/// backslashes and white space are fixed.
namespace Varnholt::SaveText {

/// A text as everything that is kept must be: what is not UTF-8 in it is replaced.
std::string MakeValid(const std::string& text);

/// A JSON value is kept with a backslash before each of its quotes.
std::string MarkQuotes(const std::string& json);
std::string UnmarkQuotes(const std::string& marked);

/// A pair as it stands in a file. The backslashes of a marked value are not doubled.
std::string MakePair(const std::string& key, const std::string& value, bool isSetAsJson = false);

/// Puts such pairs together.
class Writer {
public:
    void Add(std::string_view pair);
    std::string Finish();

private:
    std::string text = "{\n\t\"pairs\":[";
    bool isFirst = true;
};

/// Fills a short text up with white space: all small save files have one size.
std::string FillUp(std::string text);

/// The pairs in the order of the file. Throws when the text is no save file.
engine::OrderedMap<std::string, std::string> Read(std::string_view text);

}  // namespace Varnholt::SaveText
