#pragma once

namespace SkinManagement {

/// Makes the data of skins and clothes known to the content, those of the skin core among them.
void RegisterTypes();

}  // namespace SkinManagement
