#pragma once

namespace Varnholt {

void RegisterConsoleTypes();

}  // namespace Varnholt
