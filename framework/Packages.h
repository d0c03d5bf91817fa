#pragma once

namespace Varnholt {

/// Joins the framework's packages, each by what it registers before the first scene. The program calls it
/// once at its start; nothing here may need the saved data, which only the boot scene opens.
void RegisterPackages();

}  // namespace Varnholt
