#pragma once

#include <string>

/// Leaves an address to the system, which opens it with the application that is made for it.
namespace Varnholt::VarnURLHandler {

/// Such as the game's page in the store. False when the system cannot do it.
bool OpenAppStore(const std::string& url);

}  // namespace Varnholt::VarnURLHandler
