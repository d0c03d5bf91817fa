#pragma once

/// The game's side of the testers' snapshots: when another game stands ready to take the place of this one,
/// the title scene comes, and the exchange happens on the way. Whoever keeps values of the player begins anew
/// by himself, at the store's event.
namespace Shared::SnapshotReturn {

/// Once, before the first scene.
void Init();

}  // namespace Shared::SnapshotReturn
