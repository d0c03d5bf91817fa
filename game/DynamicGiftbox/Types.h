#pragma once

namespace DynamicGiftbox {

/// Makes the module's components known to the content.
void RegisterTypes();

}  // namespace DynamicGiftbox
