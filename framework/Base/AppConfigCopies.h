#pragma once

#include <optional>
#include <string>

/// The copies of the remote configuration on the device: the last good answer of a server, and the one that
/// comes with the application.
namespace Varnholt::AppConfigCopies {

std::optional<std::string> ReadCached();
std::optional<std::string> ReadEmbedded();

void Keep(const std::string& text, const std::string& productionAppId);

}  // namespace Varnholt::AppConfigCopies
