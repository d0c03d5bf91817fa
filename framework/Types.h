#pragma once

namespace Varnholt {

/// Makes the framework's classes known to the content.
void RegisterTypes();

}  // namespace Varnholt
