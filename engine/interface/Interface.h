#pragma once

/// The interface as a whole, for the program and the frame loop.
namespace engine::Interface {

/// Makes the components of this module known to the content, and has its canvases drawn.
void Register();

/// Puts canvases in front of their cameras and arranges what has changed. The frame loop calls it last before
/// drawing.
void Update();

}  // namespace engine::Interface
