#include "framework/Base/Snapshots/OnlineSnapshots.h"

#include "engine/content/Json.h"
#include "framework/Base/Snapshots/GameFiles.h"
#include "framework/Base/Snapshots/GameSnapshotController.h"
#include "framework/Base/Snapshots/LocalSnapshots.h"
#include "framework/Base/Snapshots/SnapshotRequests.h"
#include "framework/Base/Snapshots/SnapshotSettings.h"
#include "framework/Base/SystemUtils.h"
#include "framework/Base/VarnLogger.h"
#include "framework/Native/Secure.h"
#include "framework/Native/ZipUtils.h"

namespace Varnholt::OnlineSnapshots {

namespace Controller = GameSnapshotController;
namespace fs = std::filesystem;
namespace Http = engine::Http;
using engine::FOREVER;
using engine::Json;
using Snapshots = std::vector<GameSnapshot>;
using Type = SnapshotMessage::Type;

namespace {

constexpr const char* ZIP = "application/zip";
constexpr const char* JSON = "application/json";

std::string sessionToken;  // for this run only

void Tell(const std::string& text, Type type) {
    Controller::MessageSent().Raise({text, type});
}

void AskForLogin() {
    Controller::NotAuthenticated().Raise({"Not authenticated", Type::Error});
}

bool IsLoggedIn() {
    if (!HasSessionToken()) {
        AskForLogin();
    }
    return HasSessionToken();
}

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

bool HasSucceeded(const Http::Response& response, engine::LogType severity = engine::LogType::Error) {
    if (response.result == Http::Result::Success) {
        return true;
    }
    VarnLogger::LogFormat(severity, "Failed communicating with server, error: {} {}", response.status,
                          response.error);
    Controller::FailedCommunicatingWithServer().Raise();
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

using WhenThere = engine::Callback<void(const fs::path&)>;

void Unpack(const std::string& name, const std::string& archive, const WhenThere& whenThere) {
    constexpr ZipUtils::Limits LIMITS{.bytes = 10'000'000, .files = 1000};  // real games are far below
    const fs::path folder = GameFiles::Workplace() / "download";
    fs::remove_all(folder);
    if (ZipUtils::ExtractContent(archive, folder, LIMITS) && !GameFiles::HasExcluded(folder)) {
        whenThere(folder);
    } else {
        Tell(fmt::format("Failed to load '{}'", name), Type::Error);
    }
    std::error_code isLocked;
    fs::remove_all(folder, isLocked);
}

void TakeDownload(const std::string& name, const Http::Response& response, const WhenThere& whenThere) {
    if (!HasSucceeded(response, engine::LogType::Message)) {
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
        Unpack(name, response.text, whenThere);
    }
}

void TakeRemoval(const GameSnapshot& snapshot, const Http::Response& response) {
    if (!HasSucceeded(response)) {
        return;
    }
    const std::string status = ReadStatus(response);
    if (status == "success") {
        Controller::SnapshotDeleted().Raise(snapshot);
    } else if (status == "unauthenticated") {
        AskForLogin();
    } else {
        Tell(status == "failed" ? "Failed deleting snapshot" : "Unhandled response from server", Type::Error);
    }
}

}  // namespace

void Authenticate(const std::string& user, const std::string& password,
                  engine::Callback<void(const std::optional<LoginResponse>&)> whenDone) {
    const std::string& endpoint = SnapshotSettings::Get().endpoint;
    SnapshotRequests::Send(
        {.address = endpoint.empty() ? "" : endpoint + "/saved_data_manager/login",
         .headers = {{"login-username", Http::Encode(user)}, {"login-password", Http::Encode(password)}}},
        {FOREVER, [whenDone](const Http::Response& response) {
             HasSucceeded(response);  // an error may have an answer too
             const std::optional<Json> record = ReadRecord(response.text);
             if (record) {
                 sessionToken = Text(*record, "SID");
             }
             whenDone(record ? std::optional(LoginResponse{Text(*record, "status")}) : std::nullopt);
         }});
}

bool HasSessionToken() {
    return !sessionToken.empty();
}

void GetAll(engine::Callback<void(const Snapshots&)> whenDone) {
    if (!IsLoggedIn()) {
        whenDone({});
        return;
    }
    SnapshotRequests::Send({.address = Address("get")}, {FOREVER, [whenDone](const Http::Response& response) {
                                                             HasSucceeded(response, engine::LogType::Message);
                                                             whenDone(ReadList(response));
                                                         }});
}

void Create(const std::string& name) {
    if (!IsLoggedIn()) {
        return;
    }
    Tell(fmt::format("Creating '{}' snapshot...", name), Type::Info);
    const std::string archive = LocalSnapshots::MakeArchive();
    // Whoever lists the local ones hears that the copy for the way has gone.
    const GameSnapshot temporary{SnapshotStorageType::Local, {}, Secure::RandomUuid(), {}};
    if (archive.empty()) {
        Tell("Failed zipping snapshot", Type::Error);
        Controller::SnapshotDeleted().Raise(temporary);
        return;
    }
    SnapshotRequests::Send({.address = Address("upload"), .form = {{name, archive, name + ".zip", ZIP}}},
                           {FOREVER, [temporary](const Http::Response& response) {
                                if (HasSucceeded(response)) {
                                    const bool isTaken = ReadStatus(response) == "success";
                                    Tell(isTaken ? "Successfully uploaded game snapshot to server."
                                                 : "Failed uploading to server",
                                         isTaken ? Type::Success : Type::Error);
                                }
                                Controller::SnapshotDeleted().Raise(temporary);
                            }});
}

void Remove(const GameSnapshot& snapshot) {
    if (!IsLoggedIn()) {
        return;
    }
    Tell(fmt::format("Removing {} snapshot...", snapshot.name), Type::Info);
    SnapshotRequests::Send(
        {.address = Address("delete", "&file=" + Http::Encode(snapshot.name))},
        {FOREVER, [snapshot](const Http::Response& response) { TakeRemoval(snapshot, response); }});
}

void Load(const GameSnapshot& snapshot, WhenThere whenThere) {
    if (!IsLoggedIn()) {
        return;
    }
    Tell(fmt::format("Loading '{}' snapshot...", snapshot.name), Type::Info);
    SnapshotRequests::Download(snapshot.path,
                               {FOREVER, [name = snapshot.name, whenThere](const Http::Response& response) {
                                    TakeDownload(name, response, whenThere);
                                }});
}

}  // namespace Varnholt::OnlineSnapshots
