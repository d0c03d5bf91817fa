#pragma once

#include <optional>
#include <vector>

#include "engine/content/JsonFwd.h"
#include "game/Enums/EnumsFwd.h"
#include "game/Enums/HubAreaType.h"

namespace tests {

/// The Toys.ToyData that the area's scene lists.
std::vector<engine::Json> ToyDataOf(Enums::HubAreaType area);

/// The area whose scene has the toy, if any.
std::optional<Enums::HubAreaType> AreaOfToy(Enums::ToyType toy);

}  // namespace tests
