#pragma once

#include <string_view>

#include "engine/content/JsonFwd.h"

namespace engine {

/// Reads JSON from bytes in the form of CBOR. Throws for bad ones, and for what is nested deeper than any
/// record.
Json ParseCbor(std::string_view bytes);

}  // namespace engine
