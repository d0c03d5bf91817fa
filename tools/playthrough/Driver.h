#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/DateTime.h"
#include "engine/base/Maths.h"

namespace engine {
class Object;
}

namespace Playthrough {

struct Options {
    std::string dataFolder;  // empty: a new one for this run
    uint64_t seed = 1;
    engine::DateTime now = engine::DateTime::FromParts(2026, 12, 22, 10);
    engine::Vec2 size{1280, 720};
    std::string save{};                  // a prepared one to begin with; see PreparedSave.h
    std::vector<std::string> content{};  // files whose values stand in place of the content's
    bool hasAdNetwork = false;           // test ads; forced ones only when the timers are shortened
};

/// Plays the real game: a stepped clock, one scripted finger, and questions about what is there. Everything
/// that names an object takes its name or path, or the name of a pet (see Pets.h). Failures are thrown as
/// plain sentences.
class Driver {
public:
    explicit Driver(const Options& options);

    void Run(float seconds);
    /// Runs until it is so, at most so many seconds of game time.
    void WaitFor(const std::string& what, const std::function<bool()>& isSo, float seconds);

    void Press(engine::Vec2 point);
    void Press(const std::string& name);
    /// Moves the finger that is down, within so many seconds.
    void MoveTo(engine::Vec2 point, float seconds);
    void Release();
    void Tap(const std::string& name);
    /// Follows the target, which may walk on meanwhile.
    void Drag(const std::string& name, const std::string& target);

    /// None when there is no such object or pet.
    static engine::Object* Find(const std::string& name);
    /// Where the object is seen on the screen.
    static engine::Vec2 PointOf(const std::string& name);

    /// Ends the test ad that is shown, and waits until the next one is ready.
    void EndAd(bool isCompleted);

    /// Ends the game in its proper order.
    void Quit();

    /// A window out of sight, for whoever draws. A play without one reads no pictures, which saves it half
    /// its time.
    static void OpenWindow();
    /// Opens the window if there is none.
    static void SavePicture(const std::string& file);

private:
    void Step();

    engine::Vec2 finger{0};
};

}  // namespace Playthrough
