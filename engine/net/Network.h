#pragma once

#include <optional>

namespace engine::Network {

/// Whether the device has a connection at all.
bool IsReachable();

/// An answer in place of the device's own, for tests and scripted runs.
void SetReachable(std::optional<bool> isReachable);

}  // namespace engine::Network
