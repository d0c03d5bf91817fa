#pragma once

namespace Map {

/// Makes the classes of the world map known to the content.
void RegisterTypes();

}  // namespace Map
