#pragma once

#include <string>

/// Brings texts of any length into the console's rows.
namespace Varnholt::LongTexts {

/// The first line, cut after 100 letters.
std::string Shorten(const std::string& text);

/// Paths and other words that are longer than a row go on in the next line.
std::string BreakWords(const std::string& text, int mostLetters);

}  // namespace Varnholt::LongTexts
