#pragma once

#include <optional>
#include <string>

#include "engine/base/DateTime.h"

/// What the framework's services ask about the application and the device.
namespace Varnholt::SystemUtils {

/// The given identifier, or the application's own, as the studio's services know it.
std::string GetBundleID(std::optional<std::string> identifier = std::nullopt);
/// Whether the application still has the identifier that it was built for, and is no copy under another name.
bool IsBundleIdValid();

/// "2.5.13" gives 2005013; what has not three parts gives 0, and what is a code already stays as it is.
/// Throws for parts that are no numbers.
int ConvertVersionStringToCode(const std::string& version);
/// 2005013 gives "2_5_13".
std::string ConvertVersionCodeToString(int code);

/// Reads a date with its year first, or as people write it: 12/31/2026 and 31.12.2026. A date more than a
/// week ahead had its day and month exchanged by another country's habit, or else gives the default, which is
/// now.
engine::DateTime DateTimeParse(const std::string& text,
                               std::optional<engine::DateTime> otherwise = std::nullopt);
engine::DateTime GetValidatedDate(const engine::DateTime& date, const engine::DateTime& otherwise);

}  // namespace Varnholt::SystemUtils
