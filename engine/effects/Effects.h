#pragma once

/// Particles, streaks and lines.
namespace engine::Effects {

/// Makes the module's classes known to the content.
void Register();

}  // namespace engine::Effects
