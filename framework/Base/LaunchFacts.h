#pragma once

#include <optional>
#include <string>

#include "engine/base/OrderedMap.h"

namespace Varnholt {

/// What the store knows about the player and the starts of the game, kept in the store itself.
struct LaunchFacts {
    std::string playerId;
    bool isFirstRun = false;
    int sessionNumber = 1;            // counts the starts, this one included
    double totalPlayTime = 0;         // seconds over all runs
    double firstLaunchTimestamp = 0;  // in Unix time
    int firstLaunchVersionCode = 0;
    int lastLaunchVersionCode = 0;  // the version that was started before this one

    static LaunchFacts ForNewPlayer();
    /// Reads them from the store and counts this start.
    static LaunchFacts FromStore();
    /// Reads them from other pairs as they are; nothing when one is missing or wrong.
    static std::optional<LaunchFacts> FromPairs(const engine::OrderedMap<std::string, std::string>& pairs);
    void WriteToStore() const;
    /// Takes the version that is running for the one that the next start will find.
    static void NoteVersion();
};

}  // namespace Varnholt
