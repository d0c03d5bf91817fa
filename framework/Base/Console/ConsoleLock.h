#pragma once

#include <string>

/// The code that testers type to open the console. The settings hold its digest.
namespace Varnholt::ConsoleLock {

/// False in a build without a digest.
bool CanBeOpened();
bool IsOpenedBy(const std::string& code);

}  // namespace Varnholt::ConsoleLock
