#pragma once

#include <string>

namespace Varnholt {

/// The two letters of the device's language, "en" for one that the studio's services don't know.
std::string GetSystemLanguageISOCode();
/// The device's language with its country, as "pt-BR".
std::string GetSystemLanguageBCPCode();

}  // namespace Varnholt
