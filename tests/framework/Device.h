#pragma once

#include <gmock/gmock.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <functional>
#include <iterator>

#include "engine/app/Application.h"
#include "engine/app/Frame.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/content/Json.h"
#include "engine/files/ContentFiles.h"
#include "engine/files/DataFiles.h"
#include "engine/files/Workers.h"
#include "engine/net/Network.h"
#include "framework/Base/Root.h"
#include "framework/Base/SavedData.h"
#include "tests/Folder.h"

namespace tests {

/// A device of its own for each test: an empty home, the game's settings and resources, and no network. A
/// start of the game is a process of its own, which begins with nothing in memory.
class Device : public testing::Test {
protected:
    Device() {
        static const std::filesystem::path real = engine::ContentFiles::Folder();
        std::filesystem::create_directories(data);
        std::filesystem::create_directories(content);
        std::filesystem::copy(real / "settings.json", content);
        std::filesystem::copy(real / "resources", content / "resources",
                              std::filesystem::copy_options::recursive);
        engine::DataFiles::SetHome(home);
        engine::ContentFiles::SetFolder(content);
        engine::Network::SetReachable(false);
    }
    ~Device() override {
        if (Varnholt::SavedData::IsInitialized()) {
            Varnholt::SavedData::WaitUntilSaved();
        }
        std::filesystem::remove_all(home);
    }

    enum class End { Quit, Killed };

    /// Begins the game with the framework's root, plays it and ends it.
    static void Play(const std::function<void()>& run, End end = End::Quit) {
        Run([&] {
            engine::LogWritten().Subscribe(engine::FOREVER,
                                           [](const engine::LogLine& line) { Log() += line.text + "\n"; });
            engine::Object::Create("Varnholt").Add<Varnholt::Root>();
            run();
            if (end == End::Quit) {
                engine::Application::TakeDown();
            }
        });
    }

    /// Runs something in a process of its own. Only this may use the engine in a test that has several of
    /// them.
    static void Run(const std::function<void()>& run) {
        std::fflush(nullptr);
        const pid_t child = fork();
        if (child == 0) {
            run();
            std::fflush(nullptr);
            _exit(HasFailure());
        }
        int status = 0;
        waitpid(child, &status, 0);
        EXPECT_EQ(status, 0) << "This run of the game has failed, see above.";
    }

    static void PlaySeconds(float seconds) {
        for (int i = 0; i < std::lround(seconds / engine::Time::STEP); ++i) {
            engine::Workers::WaitForAll();
            engine::Frame::Run(engine::Time::STEP);
        }
    }

    /// What this run has logged up to its last frame.
    static std::string& Log() {
        static std::string log;
        return log;
    }

    static std::string Read(const std::filesystem::path& file) {
        std::ifstream stream(file, std::ios::binary);
        return {std::istreambuf_iterator<char>(stream), {}};
    }
    static void Write(const std::filesystem::path& file, const std::string& text) {
        std::ofstream(file, std::ios::binary) << text;
    }
    /// Changes one of the game's settings, by its place: "/telemetry/endpoint".
    void SetSetting(const std::string& place, const engine::Json& value) const {
        engine::Json settings = engine::ParseJson(Read(content / "settings.json"));
        settings[engine::Json::json_pointer(place)] = value;
        Write(content / "settings.json", settings.dump());
    }

    const std::filesystem::path home = tests::MakeFolder();
    const std::filesystem::path data = home / "data";
    const std::filesystem::path content = home / "content";
};

}  // namespace tests
