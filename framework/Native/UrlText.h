#pragma once

#include <string>
#include <string_view>

namespace Varnholt {

/// Turns "%20" and the like into what they stand for. A wrong code stays as it is.
std::string DecodeUrlText(std::string_view text);

}  // namespace Varnholt
