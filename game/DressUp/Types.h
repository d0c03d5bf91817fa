#pragma once

namespace DressUp {

/// Makes the classes of the dress-up room known to the content.
void RegisterTypes();

}  // namespace DressUp
