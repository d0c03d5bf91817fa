#pragma once

#include "engine/base/Event.h"
#include "engine/draw/DrawList.h"

/// Draws what the cameras see. The program calls it after each frame that is to be shown.
namespace engine::Drawing {

/// Makes the components and the pictures of this module known to the content.
void Register();

/// Draws every camera's view, one over the other, and then what stands over them all. Does nothing without a
/// window.
void DrawFrame();

/// Raised last, for what is drawn without a camera. One unit is a pixel, from the lower left corner of the
/// screen.
Event<void(DrawList& list)>& DrawnLast();

}  // namespace engine::Drawing
