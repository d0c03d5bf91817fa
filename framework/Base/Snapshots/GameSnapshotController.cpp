#include "framework/Base/Snapshots/GameSnapshotController.h"

#include <filesystem>

#include "engine/content/Json.h"
#include "engine/content/Scenes.h"
#include "engine/files/DataFiles.h"
#include "engine/files/Workers.h"
#include "framework/Base/SavedData.h"
#include "framework/Base/Snapshots/GameExchange.h"
#include "framework/Base/Snapshots/GameFiles.h"
#include "framework/Base/Snapshots/LocalSnapshots.h"
#include "framework/Base/Snapshots/SnapshotRequests.h"
#include "framework/Base/Snapshots/SnapshotSettings.h"
#include "framework/Base/SystemUtils.h"
#include "framework/Base/VarnLogger.h"
#include "framework/Native/Secure.h"
#include "framework/Native/ZipUtils.h"

namespace Varnholt::GameSnapshotController {

namespace fs = std::filesystem;
namespace Http = engine::Http;
using engine::FOREVER;
using engine::Json;
using Type = SnapshotMessage::Type;
using Snapshots = std::vector<GameSnapshot>;

namespace {

constexpr const char* ZIP = "application/zip";
constexpr const char* JSON = "application/json";
constexpr const char* SEE_CONSOLE = "Check console for details.";

std::string sessionToken;                 // for this run only
std::optional<std::string> whenReplaced;  // there while a game stands ready: what is told when it has come

void Tell(const std::string& text, Type type) {
    MessageSent().Raise({text, type});
}

void AskForLogin() {
    NotAuthenticated().Raise({"Not authenticated", Type::Error});
}

// ---- The exchange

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

// ---- The service

std::string Address(const std::string& operation, const std::string& more = "") {
    const std::string& endpoint = SnapshotSettings::Get().endpoint;
    return endpoint.empty() ? ""
                            : fmt::format("{}/saved_data_manager/{}?{}&bundle_id={}{}", endpoint, operation,
                                          sessionToken, SystemUtils::GetBundleID(), more);
}

/// None when it is no record.
std::optional<Json> ReadRecord(const std::string& text) {
    try {
        Json json = engine::ParseJson(text);
        return json.is_object() ? std::optional(std::move(json)) : std::nullopt;
    } catch (const engine::JsonError&) {
        return std::nullopt;
    }
}

std::string Text(const Json& record, const char* name) {
    const auto found = record.find(name);
    return found != record.end() && found->is_string() ? found->get<std::string>() : "";
}

std::string ReadStatus(const Http::Response& response) {
    const std::optional<Json> record = ReadRecord(response.text);
    return record ? Text(*record, "status") : "";
}

bool HasSucceeded(const Http::Response& response) {
    if (response.result == Http::Result::Success) {
        return true;
    }
    VarnLogger::LogError(
        fmt::format("Failed communicating with server, error: {} {}", response.status, response.error));
    FailedCommunicatingWithServer().Raise();
    return false;
}

Snapshots ReadList(const Http::Response& response) {
    const std::optional<Json> record = ReadRecord(response.text);
    const std::string status = record ? Text(*record, "status") : "";
    Snapshots all;
    if (status == "failed") {
        Tell("Failed retrieving snapshots from server", Type::Error);
    } else if (status == "unauthenticated") {
        AskForLogin();
    } else if (status == "success" && record->contains("files")) {
        for (const Json& each : record->at("files")) {
            if (each.is_object()) {
                all.push_back({SnapshotStorageType::Online,
                               SystemUtils::DateTimeParse(Text(each, "creation_date")), Text(each, "name"),
                               Text(each, "url")});
            }
        }
    }
    return all;
}

void Upload(const std::string& name) {
    Tell(fmt::format("Creating '{}' snapshot...", name), Type::Info);
    const std::string archive = LocalSnapshots::MakeArchive();
    if (archive.empty()) {
        Tell("Failed zipping snapshot", Type::Error);
        return;
    }
    const GameSnapshot temporary{SnapshotStorageType::Local, {}, Secure::RandomUuid(), {}};
    SnapshotRequests::Send({.address = Address("upload"), .form = {{name, archive, name + ".zip", ZIP}}},
                           {FOREVER, [temporary](const Http::Response& response) {
                                if (HasSucceeded(response)) {
                                    const bool isTaken = ReadStatus(response) == "success";
                                    Tell(isTaken ? "Successfully uploaded game snapshot to server."
                                                 : "Failed uploading to server",
                                         isTaken ? Type::Success : Type::Error);
                                }
                                SnapshotDeleted().Raise(temporary);
                            }});
}

/// A downloaded archive, unpacked for a moment.
void LoadArchive(const std::string& name, const std::string& archive) {
    constexpr uint64_t MOST_BYTES = 100'000'000;
    const std::string failure = fmt::format("Failed to load '{}'", name);
    const fs::path folder = GameFiles::Workplace() / "download";
    fs::remove_all(folder);
    if (ZipUtils::ExtractContent(archive, folder, MOST_BYTES) && !GameFiles::HasExcluded(folder)) {
        Replace(folder, fmt::format("Loaded '{}' snapshot", name), failure);
    } else {
        Tell(failure, Type::Error);
    }
    std::error_code isLocked;
    fs::remove_all(folder, isLocked);
}

void TakeDownload(const std::string& name, const Http::Response& response) {
    if (!HasSucceeded(response)) {
        return;
    }
    const std::string type = SnapshotRequests::FindHeader(response, "content-type");
    if (type == JSON) {
        const std::string status = ReadStatus(response);
        if (status == "unauthenticated") {
            AskForLogin();
        } else {
            Tell(status == "failed" ? "Server failed to return a snapshot."
                                    : "Unhandled response from server.",
                 Type::Error);
        }
    } else if (type != ZIP) {
        Tell("Unknown content-type for received file.", Type::Error);
    } else if (response.text.empty()) {
        Tell("Server returned an empty file", Type::Warning);
    } else {
        LoadArchive(name, response.text);
    }
}

void RemoveOnline(const GameSnapshot& snapshot) {
    Tell(fmt::format("Removing {} snapshot...", snapshot.name), Type::Info);
    SnapshotRequests::Send(
        {.address = Address("delete", "&file=" + Http::Encode(snapshot.name))},
        {FOREVER, [snapshot](const Http::Response& response) {
             if (!HasSucceeded(response)) {
                 return;
             }
             const std::string status = ReadStatus(response);
             if (status == "success") {
                 SnapshotDeleted().Raise(snapshot);
             } else if (status == "unauthenticated") {
                 AskForLogin();
             } else {
                 Tell(status == "failed" ? "Failed deleting snapshot" : "Unhandled response from server",
                      Type::Error);
             }
         }});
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
    const std::string trimmed = SnapshotRequests::Trim(name);
    return !trimmed.empty() && trimmed != "." && trimmed != ".." &&
           trimmed.find_first_of(std::string_view("/\\\0", 3)) == std::string::npos;
}

void CreateSnapshot(const std::string& name, SnapshotStorageType type) {
    const std::string trimmed = SnapshotRequests::Trim(name);
    if (type == SnapshotStorageType::Online && !HasSessionToken()) {
        AskForLogin();
        return;
    }
    if (!IsNameValid(trimmed)) {
        VarnLogger::LogWarning(
            trimmed.empty() ? "GameSnapshotController::CreateSnapshotLocal Empty game snapshot name provided"
                            : "A snapshot cannot be called " + trimmed);
        return;
    }
    try {
        type == SnapshotStorageType::Online ? Upload(trimmed) : LocalSnapshots::Create(trimmed);
    } catch (const std::exception& error) {
        VarnLogger::LogError(
            fmt::format("Failed creating snapshot '{}'. Message: {}", trimmed, error.what()));
        Tell(fmt::format("Failed creating snapshot. {}", SEE_CONSOLE), Type::Error);
    }
}

void Load(const GameSnapshot& snapshot) {
    if (snapshot.storageType == SnapshotStorageType::Local) {
        LoadLocal(snapshot);
    } else if (!HasSessionToken()) {
        AskForLogin();
    } else {
        Tell(fmt::format("Loading '{}' snapshot...", snapshot.name), Type::Info);
        SnapshotRequests::Download(snapshot.path,
                                   {FOREVER, [name = snapshot.name](const Http::Response& response) {
                                        TakeDownload(name, response);
                                    }});
    }
}

void RemoveSnapshot(const GameSnapshot& snapshot) {
    if (snapshot.storageType == SnapshotStorageType::Local) {
        RemoveLocal(snapshot);
    } else if (!HasSessionToken()) {
        AskForLogin();
    } else {
        RemoveOnline(snapshot);
    }
}

void ResetSavedData() {
    Replace(std::nullopt, "", fmt::format("Failed resetting saved data. {}", SEE_CONSOLE));
}

void GetSnapshots(SnapshotStorageType type, engine::Callback<void(const Snapshots&)> whenDone) {
    if (type == SnapshotStorageType::Local) {
        whenDone(LocalSnapshots::All());
    } else if (!HasSessionToken()) {
        AskForLogin();
        whenDone({});
    } else {
        SnapshotRequests::Send({.address = Address("get")},
                               {FOREVER, [whenDone](const Http::Response& response) {
                                    HasSucceeded(response);  // an error may have an answer too
                                    whenDone(ReadList(response));
                                }});
    }
}

bool HasSessionToken() {
    return !sessionToken.empty();
}

void Authenticate(const std::string& user, const std::string& password,
                  engine::Callback<void(const std::optional<LoginResponse>&)> whenDone) {
    const std::string& endpoint = SnapshotSettings::Get().endpoint;
    SnapshotRequests::Send(
        {.address = endpoint.empty() ? "" : endpoint + "/saved_data_manager/login",
         .headers = {{"login-username", Http::Encode(user)}, {"login-password", Http::Encode(password)}}},
        {FOREVER, [whenDone](const Http::Response& response) {
             HasSucceeded(response);
             const std::optional<Json> record = ReadRecord(response.text);
             if (record) {
                 sessionToken = Text(*record, "SID");
             }
             whenDone(record ? std::optional(LoginResponse{Text(*record, "status")}) : std::nullopt);
         }});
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
