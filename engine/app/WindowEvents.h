#pragma once

struct SDL_Window;
union SDL_Event;

/// Turns what happens to the window into touches, back presses and notices of the application.
namespace engine::WindowEvents {

void Read(SDL_Window* window, const SDL_Event& event);

/// Has the system send letters, and show the keyboard of a phone, only while somebody wants them.
void FollowKeyboard();

/// Tells the screen how many pixels the window has.
void ReadSize(SDL_Window* window);

}  // namespace engine::WindowEvents
