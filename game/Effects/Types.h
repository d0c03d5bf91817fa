#pragma once

namespace Effects {

/// Makes the effects and trails known to the content.
void RegisterTypes();

}  // namespace Effects
