#pragma once

#include <string>

#include "engine/base/Maths.h"

/// The window that shows the game, or a picture in memory when there is no display. It turns what happens to
/// it into touches and notices of the application. The program's main loop drives it.
namespace engine::Window {

enum class Kind { OnScreen, OffScreen };

/// Throws when there is no display, or no graphics chip that can draw.
void Open(const std::string& title, Vec2 size, Kind kind = Kind::OnScreen);
/// Takes the window off the screen. The chip stays at hand until the program ends, since textures still use
/// it.
void Close();

/// A message of the system's own, for what keeps the game from opening its window.
void Tell(const std::string& title, const std::string& text);

/// Takes in what has happened since the last call: fingers, the mouse, keys, a new size, lost focus.
void ReadEvents();

/// Shows what was drawn.
void Show();

/// Waits until the next frame is due, as Application::FrameRate says. Gives the seconds since the last call.
float WaitForFrame();

/// Draws the present frame and writes it to a PNG file. Throws when it cannot be written.
void SavePicture(const std::string& path);

}  // namespace engine::Window
