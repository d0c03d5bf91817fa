/*
 * Reads the command line, claims the data files, opens the window and runs the main loop until
 * somebody asks to quit. The claim comes before the window, so that a second start ends with a
 * message and status 1. An exception that reaches main is logged, shown and gives status 1 as
 * well.
 */
#include <cstdio>
#include <exception>
#include <span>

#include "app/Game.h"
#include "engine/app/Application.h"
#include "engine/app/Frame.h"
#include "engine/app/Window.h"
#include "engine/base/Log.h"
#include "engine/draw/Drawing.h"
#include "engine/files/DataFiles.h"
#include "engine/sound/Sound.h"
#include "framework/Native/DeepLinkingManager.h"

namespace {

constexpr const char* TITLE = "Pombits";
constexpr engine::Vec2 FIRST_SIZE{1280, 720};

void Play() {
    engine::Window::Open(TITLE, FIRST_SIZE);
    engine::Sound::UseSpeakers();
    App::Start();
    // Quitting is looked at here alone, so the frame in which it is asked for is still finished
    // and shown.
    while (!engine::Application::IsQuitting()) {
        // The wait and the events go on during a pause: the wait keeps the loop from spinning and
        // uses up the time, so that the first frame afterwards isn't as long as the pause, and the
        // end of a pause arrives as an event.
        const float seconds = engine::Window::WaitForFrame();
        engine::Window::ReadEvents();
        if (!engine::Application::IsPaused()) {
            engine::Frame::Run(seconds);
            engine::Guard(engine::Drawing::DrawFrame);
            engine::Window::Show();
        }
    }
    engine::Application::TakeDown();
    engine::Window::Close();
}

constexpr const char* HELP = R"(usage: pombits [--messages] [LINK]

--messages  prints what the game has to tell, and not only what goes wrong
LINK        opens the game as this link on a phone would
)";

/// Does what the command line says. False when that was all.
bool ReadArguments(std::span<char*> arguments) {
    engine::SetMessagesPrinted(false);
    for (const std::string_view each : arguments) {
        if (each == "--messages") {
            engine::SetMessagesPrinted(true);
        } else if (each.starts_with("-")) {
            std::fputs(HELP, stdout);
            return false;
        } else {
            Varnholt::DeepLinkingManager::OpenLink(std::string(each));
        }
    }
    return true;
}

}  // namespace

int main(int count, char** arguments) {
    try {
        if (!ReadArguments({arguments + 1, arguments + count})) {
            return 0;
        }
        if (!engine::DataFiles::Claim()) {
            engine::Window::Tell(TITLE, "The game is open already.");
            return 1;
        }
        Play();
        return 0;
    } catch (const std::exception& error) {
        engine::LogError("The game cannot start: {}", error.what());
        engine::Window::Tell(TITLE, "The game cannot start on this machine.");
        return 1;
    }
}
