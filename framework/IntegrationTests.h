#pragma once

namespace Varnholt {

/// Gives the packages' self-tests the names by which the build's list calls them, and names the classes that
/// they look for.
void RegisterIntegrationTests();

}  // namespace Varnholt
