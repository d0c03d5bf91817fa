#pragma once

namespace Utils {

/// Makes the components of this folder known to the content.
void RegisterTypes();

}  // namespace Utils
