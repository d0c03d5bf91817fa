#include <exception>

#include "app/Game.h"
#include "engine/app/Application.h"
#include "engine/app/Frame.h"
#include "engine/app/Window.h"
#include "engine/base/Log.h"
#include "engine/draw/Drawing.h"
#include "engine/sound/Sound.h"
#include "framework/Native/DeepLinkingManager.h"

namespace {

constexpr engine::Vec2 FIRST_SIZE{1280, 720};

void Play() {
    engine::Window::Open("Pombits", FIRST_SIZE);
    engine::Sound::UseSpeakers();
    App::Start();
    while (!engine::Application::IsQuitting()) {
        const float seconds = engine::Window::WaitForFrame();
        engine::Window::ReadEvents();
        if (!engine::Application::IsPaused()) {
            engine::Frame::Run(seconds);
            engine::Drawing::DrawFrame();
            engine::Window::Show();
        }
    }
    engine::Application::TakeDown();
    engine::Window::Close();
}

}  // namespace

/// A link that is to open the game may be named on the command line.
int main(int count, char** arguments) {
    try {
        if (count > 1) {
            Varnholt::DeepLinkingManager::OpenLink(arguments[1]);
        }
        Play();
        return 0;
    } catch (const std::exception& error) {
        engine::LogError("The game cannot start: {}", error.what());
        return 1;
    }
}
