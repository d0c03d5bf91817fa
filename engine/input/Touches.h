#pragma once

#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Maths.h"

namespace engine {

enum class TouchPhase { Began, Moved, Stationary, Ended, Canceled };

/// One finger on the screen. The mouse is a finger too. Fingers are numbered from 0 and take the lowest free
/// number.
struct Touch {
    int finger = 0;
    TouchPhase phase{};
    Vec2 position{0};  // pixels from the lower left corner
};

/// The fingers of this frame; a lifted one is still there in the frame in which it left. A finger that goes
/// down and up within one frame stays until the next. The window and the playthrough tool fill it.
namespace Touches {

const std::vector<Touch>& All();

/// From the window or a script, at any time between frames.
void Down(int source, Vec2 position);
void Move(int source, Vec2 position);
void Up(int source);
/// The system took all fingers away, for example for a call.
void CancelAll();

/// Begins a frame: makes what came in since the last one visible in All.
void BeginFrame();

}  // namespace Touches

/// Raised when the device's back key was pressed (Escape on a desktop).
Event<void()>& BackPressed();

}  // namespace engine
