#pragma once

#include <functional>
#include <optional>

#include "game/ClawMinigame/Level/SavedLevel.h"
#include "game/Enums/HubAreaType.h"

namespace ClawMinigame {

/// The file of an area's machine. It goes together with the saved values: the store remembers which level is
/// the one that they belong to. So a prize lies either in the machine or among what the player owns, whenever
/// the process dies.
class LevelFile {
public:
    explicit LevelFile(Enums::HubAreaType area);

    /// None when there is none, or a broken one.
    std::optional<ClawSaveableItemsData> Read() const;

    /// Saves the level on a worker. What the function changes in the store reaches the disk right after it,
    /// together with the news that this level counts now.
    void Write(
        const ClawSaveableItemsData& level, const std::function<void()>& changeStore = [] {}) const;

private:
    std::optional<std::string> ReadDisk() const;

    std::string name;
    std::string checksumKey;
};

}  // namespace ClawMinigame
