#pragma once

#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "framework/Base/Snapshots/GameSnapshot.h"

/// Lets testers keep whole games under a name, on this device or on the studio's service, and bring them
/// back. Whatever goes wrong on the way, the present game stays until the next one stands whole. The
/// framework's root drives it; what comes of an operation is told by the events.
namespace Varnholt::GameSnapshotController {

engine::Event<void(const SnapshotMessage&)>& MessageSent();
engine::Event<void(const GameSnapshot&)>& SnapshotDeleted();
/// The service wants a login first.
engine::Event<void(const SnapshotMessage&)>& NotAuthenticated();
engine::Event<void()>& FailedCommunicatingWithServer();
/// Another game stands ready. It takes the place of the present one with the next change of the scene, which
/// whoever runs the scenes shall begin now.
engine::Event<void()>& GameReady();

/// A name is a folder's: it can't lead anywhere else.
bool IsNameValid(const std::string& name);
void CreateSnapshot(const std::string& name, SnapshotStorageType type);
void Load(const GameSnapshot& snapshot);
void RemoveSnapshot(const GameSnapshot& snapshot);
/// Begins anew as a new player. The snapshots stay.
void ResetSavedData();
void GetSnapshots(SnapshotStorageType type,
                  engine::Callback<void(const std::vector<GameSnapshot>&)> whenDone);

/// Once a frame.
void Update();
/// Finishes what a sudden end broke off. Before the store is opened.
void FinishBrokenOff();

}  // namespace Varnholt::GameSnapshotController
