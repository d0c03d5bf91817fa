#pragma once

/// The order of a frame. The program and the tests drive it.
namespace engine::Frame {

/// Runs one frame that lasts so long: input, new components, answers from outside, updates, routines, tweens,
/// skeletons, late updates, layout, destruction and, last, a change of the scene.
void Run(float seconds);

}  // namespace engine::Frame
