/*
 * Gives the snapshot tests a game that can be recognised as a whole: BecomeGame writes one name
 * into the store and into the level files, and Game reads them back and compares. Begin, Load and
 * Messages drive GameSnapshotController and collect what it sends.
 */
#pragma once

#include <string>
#include <vector>

#include "framework/Base/Snapshots/GameSnapshotController.h"
#include "framework/Base/Snapshots/LocalSnapshots.h"
#include "tests/framework/Device.h"

namespace tests {

/// A game of a name: it stands in the store and in files of its own.
struct SnapshotsTest : Device {
    static constexpr int LEVELS = 3;

    std::filesystem::path Level(int number) const { return data / "levels" / std::to_string(number); }

    void BecomeGame(const std::string& name) const {
        Varnholt::SavedData::SetString("game", name);
        std::filesystem::create_directories(data / "levels");
        for (int i = 0; i < LEVELS; ++i) {
            Write(Level(i), name);
        }
    }

    /// Which game stands there; empty for a new player's.
    std::string Game() const {
        const std::string name = Varnholt::SavedData::GetString("game");
        for (int i = 0; i < LEVELS; ++i) {
            // With "second" in the store and "first" in a level file the answer is "a mixture".
            if (Read(Level(i)) != name) {
                return "a mixture";
            }
        }
        return name;
    }

    static void Begin() {
        // Completes an interrupted exchange before the store reads its files.
        Varnholt::GameSnapshotController::FinishBrokenOff();
        Varnholt::SavedData::Init();
        Varnholt::SavedData::WaitUntilSaved();
    }
    static void Load(const std::string& name) {
        // The snapshot must exist, since value() is called on whatever Find returns.
        Varnholt::GameSnapshotController::Load(Varnholt::LocalSnapshots::Find(name).value());
    }

    static std::vector<std::string>& Messages() {
        static std::vector<std::string> messages;
        // A static initialiser runs once, so repeated calls to Messages do not subscribe again and
        // no text is listed twice; messages sent before the first call are missing.
        [[maybe_unused]] static const bool isListening = [] {
            Varnholt::GameSnapshotController::MessageSent().Subscribe(
                engine::FOREVER,
                [](const Varnholt::SnapshotMessage& each) { messages.push_back(each.text); });
            Varnholt::GameSnapshotController::NotAuthenticated().Subscribe(
                engine::FOREVER,
                [](const Varnholt::SnapshotMessage& each) { messages.push_back(each.text); });
            Varnholt::GameSnapshotController::FailedCommunicatingWithServer().Subscribe(
                engine::FOREVER, [] { messages.push_back("no connection"); });
            return true;
        }();
        return messages;
    }
};

}  // namespace tests
