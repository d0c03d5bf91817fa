#pragma once

#include "engine/base/Maths.h"

/// The screen that the game is shown on, in pixels.
namespace engine::Screen {

Vec2 Size();
void SetSize(Vec2 pixels);

/// The part that no cut-out or rounded corner covers, from the lower left corner.
Rect SafeArea();
void SetSafeArea(const Rect& area);

/// How many pictures it shows in a second; 60 where that is unknown.
int RefreshRate();
void SetRefreshRate(int perSecond);

}  // namespace engine::Screen
