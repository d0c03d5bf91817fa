/*
 * Sorts SDL's events into touches, keys and notices of the application. Fingers and the mouse
 * share one path: their places become shares of the window, and ToScreen makes screen pixels of
 * them. Window::ReadEvents calls FollowKeyboard and then Read for each waiting event; events
 * without a case are dropped.
 */
#include "engine/app/WindowEvents.h"

#include <SDL.h>

#include "engine/app/Application.h"
#include "engine/app/Screen.h"
#include "engine/input/Keyboard.h"
#include "engine/input/Touches.h"

namespace engine::WindowEvents {

namespace {

constexpr int MOUSE = -1;  // its number among the sources of touches

// The game lies on its side, like the tablets that it is made for.
void KeepShape(SDL_Window* window) {
    constexpr float HIGHEST_SHAPE = 3.0f / 4;
    int width = 0;
    int height = 0;
    SDL_GetWindowSize(window, &width, &height);
    // A window of 1000 by 900 is cut to 1000 by 750, while 1280 by 720 is below its limit of 960
    // and stays. After the cut the height is no longer above the limit, so a further notice
    // changes nothing.
    const int highest = static_cast<int>(static_cast<float>(width) * HIGHEST_SHAPE);
    if (height > highest) {
        SDL_SetWindowSize(window, width, highest);
    }
}

// From a share of the window, measured from its upper left corner.
Vec2 ToScreen(float x, float y) {
    // SDL counts down from the top and the screen up from the bottom: on 1280 by 720, the share
    // (0.25, 0.25) becomes (320, 540).
    return Vec2(x, 1 - y) * Screen::Size();
}

Vec2 MouseToScreen(SDL_Window* window, int x, int y) {
    int width = 1;
    int height = 1;
    SDL_GetWindowSize(window, &width, &height);
    // The mouse is told in window units, which may be larger than pixels, hence the way through
    // shares. The half aims at the middle of a unit: 639 in a window 1280 wide with 2560 pixels
    // becomes 1279.
    return ToScreen((static_cast<float>(x) + 0.5f) / static_cast<float>(width),
                    (static_cast<float>(y) + 0.5f) / static_cast<float>(height));
}

void ReadWindowEvent(SDL_Window* window, const SDL_WindowEvent& event) {
    switch (event.event) {
        case SDL_WINDOWEVENT_RESIZED:
            return KeepShape(window);
        // Unlike the case above, this also comes when the program itself sets the size, so the
        // screen hears of what KeepShape did.
        case SDL_WINDOWEVENT_SIZE_CHANGED:
            return ReadSize(window);
        case SDL_WINDOWEVENT_FOCUS_LOST:
            // The release may go to another window, so touches end here, before listeners hear of
            // the lost focus.
            Touches::CancelAll();
            return Application::FocusLost().Raise();
        case SDL_WINDOWEVENT_MINIMIZED:
            return Application::SetPaused(true);
        case SDL_WINDOWEVENT_RESTORED:
            return Application::SetPaused(false);
    }
}

// The mouse is down as long as any of its buttons is: children press with whatever is there.
void ReadMouseButton(SDL_Window* window, const SDL_MouseButtonEvent& event) {
    static unsigned pressed = 0;
    const unsigned before = pressed;
    // One bit for each button. Left pressed gives 1 and a touch; right as well gives 5, left
    // released gives 4, both without a notice; right released gives 0 and ends the touch.
    const unsigned button = SDL_BUTTON(event.button);
    pressed = event.state == SDL_PRESSED ? pressed | button : pressed & ~button;
    if (pressed && !before) {
        Touches::Down(MOUSE, MouseToScreen(window, event.x, event.y));
    } else if (before && !pressed) {
        Touches::Up(MOUSE);
    }
}

// Holding Back or Return counts once, while Backspace and Paste repeat as long as they are held. A
// plain v does nothing here, as it arrives as text.
void ReadKey(const SDL_KeyboardEvent& event) {
    switch (event.keysym.sym) {
        case SDLK_ESCAPE:
        case SDLK_AC_BACK:
            return event.repeat ? void() : Keyboard::Press(Key::Back);
        case SDLK_RETURN:
        case SDLK_KP_ENTER:
            return event.repeat ? void() : Keyboard::Press(Key::Return);
        case SDLK_BACKSPACE:
            return Keyboard::Press(Key::Backspace);
        case SDLK_v:
            return event.keysym.mod & (KMOD_CTRL | KMOD_GUI) ? Keyboard::Press(Key::Paste) : void();
    }
}

}  // namespace

void ReadSize(SDL_Window* window) {
    int width = 0;
    int height = 0;
    SDL_GL_GetDrawableSize(window, &width, &height);
    // A size of 0 is ignored by SetSize, so the last real one stays.
    Screen::SetSize({width, height});
}

void FollowKeyboard() {
    // SDL is called only when the wish and its state differ, since this runs at each reading of
    // events.
    if (Keyboard::IsWanted() != (SDL_IsTextInputActive() == SDL_TRUE)) {
        Keyboard::IsWanted() ? SDL_StartTextInput() : SDL_StopTextInput();
    }
}

void Read(SDL_Window* window, const SDL_Event& event) {
    // The event is a union, so the finger is read only when one of the finger cases asks for it.
    const auto finger = [&] { return static_cast<int>(event.tfinger.fingerId); };
    switch (event.type) {
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
            return ReadMouseButton(window, event.button);
        case SDL_MOUSEMOTION:
            // Sent whether or not a button is down.
            return Touches::Move(MOUSE, MouseToScreen(window, event.motion.x, event.motion.y));
        case SDL_FINGERDOWN:
            return Touches::Down(finger(), ToScreen(event.tfinger.x, event.tfinger.y));
        case SDL_FINGERMOTION:
            return Touches::Move(finger(), ToScreen(event.tfinger.x, event.tfinger.y));
        case SDL_FINGERUP:
            return Touches::Up(finger());
        case SDL_KEYDOWN:
            return ReadKey(event.key);
        case SDL_TEXTINPUT:
            return Keyboard::Type(event.text.text);
        case SDL_WINDOWEVENT:
            return ReadWindowEvent(window, event.window);
        case SDL_APP_WILLENTERBACKGROUND:
            return Application::SetPaused(true);
        case SDL_APP_DIDENTERFOREGROUND:
            return Application::SetPaused(false);
        case SDL_QUIT:
            return Application::Quit();
    }
}

}  // namespace engine::WindowEvents
