#pragma once

namespace Varnholt {

/// Makes the components of the ads known to the content.
void RegisterAdTypes();

}  // namespace Varnholt
