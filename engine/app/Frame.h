#pragma once

/// The order of a frame. The program and the tests drive it; what is seen is drawn after it.
namespace engine::Frame {

/// Runs one frame that lasts so long: a change of the scene, if one is due; then fingers, new components,
/// answers from outside, notices to the interface, updates, routines, tweens, skeletons, physics,
/// trigger areas, late updates, layout, notices of what came into view, destruction and sound.
void Run(float seconds);

}  // namespace engine::Frame
