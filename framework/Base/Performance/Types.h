#pragma once

namespace Varnholt {

/// Makes the components of the performance monitor known to the content.
void RegisterPerformanceTypes();

}  // namespace Varnholt
