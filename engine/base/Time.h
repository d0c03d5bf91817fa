#pragma once

#include "engine/base/DateTime.h"

/// The one clock of the game. It stands still within a frame; the frame loop moves it on.
namespace engine::Time {

/// The longest time that one frame may count for, whatever really passed.
inline constexpr float MAXIMUM_FRAME_TIME = 1.0f / 3;
inline constexpr float STEP = 1.0f / 60;

/// Seconds since the last frame, and since the start of the game, at the speed of the game.
float Delta();
double Now();

/// The same whatever the speed of the game.
float UnscaledDelta();
double RealNow();
/// Seconds since the program began, also those in which it was paused and had no frames. In a stepped run it
/// goes with the frames like everything else.
double SinceStart();

/// Never 0, for those who divide by it, and never above the maximum frame time.
float CappedDelta();

/// Delta without the jumps from one frame to the next, for cameras that follow.
float SmoothDelta();

int Frame();

float Scale();
void SetScale(float scale);

DateTime UtcNow();
DateTime LocalNow();

/// Moves the clock on by one frame. For the frame loop.
void Advance(float seconds);

/// From now on the date goes with the frames, beginning here. For stepped runs and tests.
void SetUtcNow(const DateTime& date);

}  // namespace engine::Time
