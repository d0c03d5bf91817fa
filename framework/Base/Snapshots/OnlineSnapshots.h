#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Callback.h"
#include "framework/Base/Snapshots/GameSnapshot.h"

/// The snapshots on the studio's service, for those who have logged in; others are asked to. What comes of an
/// operation is told by the controller's events.
namespace Varnholt::OnlineSnapshots {

/// The service's answer to a login.
struct LoginResponse {
    std::string status;  // "success", "failed" or something new
};

/// Gives nothing when the service has not answered. The password is neither kept nor logged.
void Authenticate(const std::string& user, const std::string& password,
                  engine::Callback<void(const std::optional<LoginResponse>&)> whenDone);
bool HasSessionToken();

void GetAll(engine::Callback<void(const std::vector<GameSnapshot>&)> whenDone);
/// Sends the present game. Throws when it can't be copied.
void Create(const std::string& name);
void Remove(const GameSnapshot& snapshot);
/// Fetches one and unpacks it. The folder is there during the call only.
void Load(const GameSnapshot& snapshot,
          engine::Callback<void(const std::filesystem::path& folder)> whenThere);

}  // namespace Varnholt::OnlineSnapshots
