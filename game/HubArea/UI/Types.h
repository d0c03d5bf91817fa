#pragma once

namespace HubArea {

/// Makes the classes of the hub's interface known to the content.
void RegisterInterfaceTypes();

}  // namespace HubArea
