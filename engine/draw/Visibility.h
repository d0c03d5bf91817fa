#pragma once

/// Tells renderers when they come into view and when they leave it, also in runs that never draw.
namespace engine::Visibility {

/// The frame loop calls it when everything has moved.
void Update();

}  // namespace engine::Visibility
