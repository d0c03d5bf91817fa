#pragma once

namespace VFXLibrary2D {

/// Makes the module's components known to the content.
void RegisterTypes();

}  // namespace VFXLibrary2D
