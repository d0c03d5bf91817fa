#pragma once

/// The beginning of the game, the same for players, testers and tests.
namespace App {

/// Makes all classes known to the content, starts in order what must stand before the first scene, and loads
/// that scene.
void Start();

}  // namespace App
