#pragma once

namespace Animation {

/// Makes the animators and their data known to the content.
void RegisterTypes();

}  // namespace Animation
