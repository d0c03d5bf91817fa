#pragma once

/// What fingers find in the world.
namespace engine::Colliders {

/// Makes the module's components known to the content, and the interface aware of things in the world.
void Register();

}  // namespace engine::Colliders
