#pragma once

namespace Shared {

/// Makes the interface that all scenes share known to the content, with its helpers.
void RegisterInterfaceTypes();

}  // namespace Shared
