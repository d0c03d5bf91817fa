#include "framework/Base/Snapshots/GameSnapshotController.h"

#include <filesystem>
#include <optional>

#include "engine/base/Strings.h"
#include "engine/content/Scenes.h"
#include "engine/files/Workers.h"
#include "framework/Base/SavedData.h"
#include "framework/Base/Snapshots/GameExchange.h"
#include "framework/Base/Snapshots/GameFiles.h"
#include "framework/Base/Snapshots/LocalSnapshots.h"
#include "framework/Base/Snapshots/OnlineSnapshots.h"
#include "framework/Base/Snapshots/SnapshotRequests.h"
#include "framework/Base/VarnLogger.h"

namespace Varnholt::GameSnapshotController {

namespace fs = std::filesystem;
using engine::FOREVER;
using Type = SnapshotMessage::Type;
using Snapshots = std::vector<GameSnapshot>;

namespace {

constexpr const char* SEE_CONSOLE = "Check console for details.";

std::optional<std::string> whenReplaced;  // there while a game stands ready: what is told when it has come

void Tell(const std::string& text, Type type) {
    MessageSent().Raise({text, type});
}

void Exchange() {
    if (!whenReplaced) {
        return;
    }
    const std::string message = *std::exchange(whenReplaced, std::nullopt);
    SavedData::WaitUntilSaved();
    engine::Workers::WaitForAll();  // not all files are written by the store
    const bool isWhole = engine::Guard(GameExchange::Finish);
    SavedData::Init(true);
    if (!isWhole) {
        Tell(fmt::format("The game will be exchanged at the next start. {}", SEE_CONSOLE), Type::Error);
        return;
    }
    Tell("Saved data resetted", Type::Success);
    if (!message.empty()) {
        Tell(message, Type::Success);
    }
}

/// Without a source it is a new player's game.
void Replace(const std::optional<fs::path>& source, const std::string& message, const std::string& failure) {
    whenReplaced.reset();
    try {
        GameExchange::Prepare(source);
    } catch (const std::exception& error) {
        VarnLogger::LogError(fmt::format("{}: {}", failure, error.what()));
        Tell(failure, Type::Error);
        return;
    }
    whenReplaced = message;
    if (engine::Scenes::Current().empty()) {
        Exchange();
        return;
    }
    // The old scene still saves while it ends, and the next one reads while it is built.
    [[maybe_unused]] static const bool isSubscribed =
        (engine::Scenes::Changing().Subscribe(FOREVER, Exchange), true);
    GameReady().Raise();
}

void RemoveLocal(const GameSnapshot& snapshot) {
    try {
        LocalSnapshots::Remove(snapshot);
    } catch (const std::exception& error) {
        VarnLogger::Log(fmt::format(
            "GameSnapshotController:RemoveSnapshot, Failed removing snapshot directory. Reason: {}",
            error.what()));
        Tell(fmt::format("Failed removing snapshot directory. {}", SEE_CONSOLE), Type::Error);
        return;
    }
    SnapshotDeleted().Raise(snapshot);
}

void LoadLocal(const GameSnapshot& snapshot) {
    std::error_code isMissing;
    if (!fs::is_directory(snapshot.path, isMissing)) {
        const std::string text =
            fmt::format("Failed loading '{}' snapshot. Path doesn't exist.", snapshot.name);
        VarnLogger::LogWarning(text);
        Tell(text, Type::Warning);
        return;
    }
    Replace(snapshot.path, fmt::format("Loaded '{}'", snapshot.name),
            fmt::format("Failed to load '{}'", snapshot.name));
}

}  // namespace

engine::Event<void(const SnapshotMessage&)>& MessageSent() {
    static engine::Event<void(const SnapshotMessage&)> event;
    return event;
}
engine::Event<void(const GameSnapshot&)>& SnapshotDeleted() {
    static engine::Event<void(const GameSnapshot&)> event;
    return event;
}
engine::Event<void(const SnapshotMessage&)>& NotAuthenticated() {
    static engine::Event<void(const SnapshotMessage&)> event;
    return event;
}
engine::Event<void()>& FailedCommunicatingWithServer() {
    static engine::Event<void()> event;
    return event;
}
engine::Event<void()>& GameReady() {
    static engine::Event<void()> event;
    return event;
}

bool IsNameValid(const std::string& name) {
    const std::string trimmed = engine::Trim(name);
    return !trimmed.empty() && trimmed != "." && trimmed != ".." &&
           trimmed.find_first_of(std::string_view("/\\\0", 3)) == std::string::npos;
}

void CreateSnapshot(const std::string& name, SnapshotStorageType type) {
    const std::string trimmed = engine::Trim(name);
    if (!IsNameValid(trimmed)) {
        VarnLogger::LogWarning(
            trimmed.empty() ? "GameSnapshotController::CreateSnapshotLocal Empty game snapshot name provided"
                            : "A snapshot cannot be called " + trimmed);
        return;
    }
    try {
        type == SnapshotStorageType::Online ? OnlineSnapshots::Create(trimmed)
                                            : LocalSnapshots::Create(trimmed);
    } catch (const std::exception& error) {
        VarnLogger::LogError(
            fmt::format("Failed creating snapshot '{}'. Message: {}", trimmed, error.what()));
        Tell(fmt::format("Failed creating snapshot. {}", SEE_CONSOLE), Type::Error);
    }
}

void Load(const GameSnapshot& snapshot) {
    if (snapshot.storageType == SnapshotStorageType::Local) {
        LoadLocal(snapshot);
        return;
    }
    OnlineSnapshots::Load(snapshot, {FOREVER, [name = snapshot.name](const fs::path& folder) {
                                         Replace(folder, fmt::format("Loaded '{}' snapshot", name),
                                                 fmt::format("Failed to load '{}'", name));
                                     }});
}

void RemoveSnapshot(const GameSnapshot& snapshot) {
    snapshot.storageType == SnapshotStorageType::Online ? OnlineSnapshots::Remove(snapshot)
                                                        : RemoveLocal(snapshot);
}

void ResetSavedData() {
    Replace(std::nullopt, "", fmt::format("Failed resetting saved data. {}", SEE_CONSOLE));
}

void GetSnapshots(SnapshotStorageType type, engine::Callback<void(const Snapshots&)> whenDone) {
    if (type == SnapshotStorageType::Online) {
        OnlineSnapshots::GetAll(std::move(whenDone));
    } else {
        whenDone(LocalSnapshots::All());
    }
}

void Update() {
    SnapshotRequests::Update();
}

void FinishBrokenOff() {
    if (!fs::exists(GameFiles::Workplace())) {
        return;
    }
    engine::Guard([] {
        GameExchange::Finish();
        LocalSnapshots::FinishCreated();
        fs::remove_all(GameFiles::Workplace());
    });
}

}  // namespace Varnholt::GameSnapshotController
