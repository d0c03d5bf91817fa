#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "framework/Native/InstallRefererData.h"

namespace Varnholt {

/// What the telemetry knows of the player and the device. It goes with every event.
struct PlayerFacts {
    int64_t userId = 0;               // drawn once for an installation, and tied to nothing else
    double userEventsPercentage = 0;  // where the player stands among all, from 0 to 1; drawn once as well
    std::string installTimestamp;     // in milliseconds of Unix time
    std::optional<InstallRefererData> installSource;
    std::string deviceId;

    /// An installation is dated by the server, in the first run that reaches it: notes in its very first run
    /// that this is still to do.
    static void NoteInstallation();

    /// Takes the first three from the saved data, where they are made if they are missing. The server's time
    /// is in milliseconds too; 0 when it has not told.
    void ReadSaved(int64_t serverTime);
    /// Kept within 0 and 1, and saved. What is no number is refused.
    void SetUserEventsPercentage(double value);
};

}  // namespace Varnholt
