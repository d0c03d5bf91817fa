/*
 * Opens the SDL window with an OpenGL ES 2 context, paces the main loop and saves frames as
 * pictures. Open must come first, since the other functions work on the window or the context that
 * it makes; Tell alone needs neither. What happens to the window is passed on to WindowEvents, and
 * its size in pixels ends up in Screen, which SavePicture reads.
 */
#include "engine/app/Window.h"

#include <SDL.h>
#include <SDL_image.h>
#include <epoxy/gl.h>

#include <chrono>
#include <memory>
#include <stdexcept>
#include <thread>

#include "engine/app/Application.h"
#include "engine/app/Screen.h"
#include "engine/app/WindowEvents.h"
#include "engine/base/Log.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Painter.h"
#include "engine/files/ContentFiles.h"

namespace engine::Window {

namespace {

using Clock = std::chrono::steady_clock;

constexpr std::string_view OFF_SCREEN = "offscreen";
constexpr int SMALLEST_WIDTH = 480;
constexpr int SMALLEST_HEIGHT = 270;

SDL_Window* window = nullptr;

// SDL keeps the reason of its last failure, so this must follow the call directly, before another
// one replaces the text.
void Check(bool isWell, const char* what) {
    if (!isWell) {
        throw std::runtime_error(fmt::format("{}: {}", what, SDL_GetError()));
    }
}

/// While it exists, frames are drawn into a picture of this size. The window may be smaller than the screen
/// that a script has set.
class Paper {
public:
    Paper(int width, int height) {
        glGenTextures(1, &texture);
        glBindTexture(GL_TEXTURE_2D, texture);
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
        glGenFramebuffers(1, &buffer);
        // The buffer stays bound, so that drawing and reading go to the texture until the
        // destructor binds 0, the window's own, again.
        glBindFramebuffer(GL_FRAMEBUFFER, buffer);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
    }
    Paper(const Paper&) = delete;
    ~Paper() {
        glBindFramebuffer(GL_FRAMEBUFFER, 0);
        glDeleteFramebuffers(1, &buffer);
        glDeleteTextures(1, &texture);
    }

private:
    GLuint texture = 0;
    GLuint buffer = 0;
};

void SetIcon() {
    // The bytes must outlive the loading, since SDL reads them in place. A missing file gives no
    // icon, and the window keeps the usual one.
    std::string png = ContentFiles::Read("pictures/title/window_icon.png").value_or("");
    const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> icon(
        IMG_Load_RW(SDL_RWFromMem(png.data(), static_cast<int>(png.size())), 1), SDL_FreeSurface);
    if (icon) {
        SDL_SetWindowIcon(window, icon.get());
    }
}

}  // namespace

void Open(const std::string& title, Vec2 size, Kind kind) {
    if (kind == Kind::OffScreen) {
        // The priority lets this win over a driver that is named in the environment.
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, OFF_SCREEN.data(), SDL_HINT_OVERRIDE);
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");  // nobody may read the event that it makes of one
    }
    // Otherwise SDL would make fingers of the mouse and a mouse of fingers, and one press would
    // arrive twice.
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    // Has Android's back button arrive as a key, which ReadKey turns into Key::Back, and not leave
    // the game.
    SDL_SetHint(SDL_HINT_ANDROID_TRAP_BACK_BUTTON, "1");
    SDL_SetHint(SDL_HINT_OPENGL_ES_DRIVER, "1");
    Check(SDL_InitSubSystem(SDL_INIT_VIDEO) == 0, "There is no display");
    // Without a display the library quietly falls back on one in memory.
    if (kind == Kind::OnScreen && SDL_GetCurrentVideoDriver() == OFF_SCREEN) {
        throw std::runtime_error("There is no display");
    }
    // These must be set before the window is created, which chooses its pixel format by them.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    SDL_GL_SetAttribute(SDL_GL_ALPHA_SIZE, 0);
    window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                              static_cast<int>(size.x), static_cast<int>(size.y),
                              SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    Check(window, "The window cannot be opened");
    if (kind == Kind::OnScreen) {
        SDL_SetWindowMinimumSize(window, SMALLEST_WIDTH, SMALLEST_HEIGHT);
        SetIcon();
        SDL_DisplayMode mode{};
        // A rate that SDL doesn't know is 0, as it is when this call fails; Screen then keeps its
        // 60.
        SDL_GetCurrentDisplayMode(SDL_GetWindowDisplayIndex(window), &mode);
        Screen::SetRefreshRate(mode.refresh_rate);
    }
    // SDL makes the new context current on this thread, which Painter::Open needs below.
    Check(SDL_GL_CreateContext(window), "The graphics chip cannot be used");
    SDL_GL_SetSwapInterval(1);
    WindowEvents::ReadSize(window);
    Painter::Open();
}

void Close() {
    SDL_HideWindow(window);
}

// SDL can show this box before video is started and without a parent window, so main may call it
// before Open or after Open has failed.
void Tell(const std::string& title, const std::string& text) {
    if (SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, title.c_str(), text.c_str(), nullptr) != 0) {
        LogError("{}: {}", title, text);  // there is no display
    }
}

void ReadEvents() {
    WindowEvents::FollowKeyboard();
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        WindowEvents::Read(window, event);
    }
}

void Show() {
    SDL_GL_SwapWindow(window);
}

float WaitForFrame() {
    constexpr float SHARE = 0.93f;  // of a frame; the exact moment is left to the display
    // At 60 frames a second this is 0.93 / 60, about 15.5 of 16.7 milliseconds. The swap in Show
    // waits out the rest, so sleeping the full time could miss the display's moment.
    const auto shortest = std::chrono::duration_cast<Clock::duration>(
        std::chrono::duration<float>(SHARE / static_cast<float>(Application::FrameRate())));
    // Set back by one wait, so that the first call returns at once and gives about 15.5
    // milliseconds instead of 0.
    static Clock::time_point last = Clock::now() - shortest;
    std::this_thread::sleep_until(last + shortest);
    const Clock::time_point now = Clock::now();
    // Time is counted from the real end of the last wait, so a late frame makes this longer and
    // isn't made up for by shorter waits later.
    return std::chrono::duration<float>(now - std::exchange(last, now)).count();
}

void SavePicture(const std::string& path) {
    const int width = static_cast<int>(Screen::Size().x);
    const int height = static_cast<int>(Screen::Size().y);
    const Paper paper(width, height);
    Painter::SetPatient(true);
    Drawing::DrawFrame();
    Painter::SetPatient(false);
    const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> picture(
        SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_XBGR8888), SDL_FreeSurface);
    Check(picture != nullptr, "There is no memory for a picture");
    // The chip begins with the lowest row, a picture with the highest.
    for (int y = 0; y < height; ++y) {
        // Of 720 rows, row 0 of the picture is row 719 of the chip. Rows are read one by one
        // because the picture's pitch may be longer than its pixels.
        glReadPixels(0, height - 1 - y, width, 1, GL_RGBA, GL_UNSIGNED_BYTE,
                     static_cast<uint8_t*>(picture->pixels) + y * picture->pitch);
    }
    Check(IMG_SavePNG(picture.get(), path.c_str()) == 0, path.c_str());
}

}  // namespace engine::Window
