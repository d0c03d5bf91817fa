#pragma once

namespace HubArea {

/// What the finger does in this frame.
enum class InputType { None = 0, Clicked = 1, Dragged = 2 };

/// What the finger is busy with. Disabled, it reaches nothing in the world.
enum class InputState { Disabled = 0, Normal = 1, DragChar = 2, DragFood = 3, DragCamera = 4 };

}  // namespace HubArea
