#pragma once

namespace Debug {

/// Makes the classes of the cheats known to the content.
void RegisterTypes();

}  // namespace Debug
