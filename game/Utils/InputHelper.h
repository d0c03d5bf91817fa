#pragma once

#include "engine/base/Event.h"

/// What the device tells every scene, apart from touches.
namespace Utils::InputHelper {

/// Raised when the game loses the focus and when it is paused, not when it comes back.
engine::Event<void()>& ApplicationFocusChanged();

/// Raised when the device's back key is pressed.
engine::Event<void()>& BackButtonClicked();

}  // namespace Utils::InputHelper
