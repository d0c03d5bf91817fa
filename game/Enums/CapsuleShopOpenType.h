#pragma once

#include "engine/base/Enums.h"

namespace Enums {

/// How the capsule shop was opened.
enum class CapsuleShopOpenType { Button, Toy };
ENUM_NAMES(CapsuleShopOpenType, Button, Toy)

}  // namespace Enums
