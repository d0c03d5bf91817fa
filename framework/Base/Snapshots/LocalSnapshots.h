#pragma once

#include <optional>
#include <string>
#include <vector>

#include "framework/Base/Snapshots/GameSnapshot.h"

/// The snapshots on this device: a folder for each, below the data folder.
namespace Varnholt::LocalSnapshots {

/// Keeps the present game under a name; an older one of that name stays until the new one is whole. Throws
/// when it fails.
void Create(const std::string& name);
/// Puts those in their place that stood whole when the game ended.
void FinishCreated();

/// Throws when it fails.
void Remove(const GameSnapshot& snapshot);

std::vector<GameSnapshot> All();
std::optional<GameSnapshot> Find(const std::string& name);

/// The present game as a zip archive. Throws when it can't be copied; empty when it can't be packed.
std::string MakeArchive();

}  // namespace Varnholt::LocalSnapshots
