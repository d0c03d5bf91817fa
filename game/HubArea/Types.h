#pragma once

namespace HubArea {

/// Makes the hub's classes known to the content.
void RegisterTypes();

}  // namespace HubArea
