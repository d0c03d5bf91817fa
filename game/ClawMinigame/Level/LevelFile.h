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

    /// Writes the level. What the function changes in the store reaches the disk together with the news that
    /// this level counts now.
    void Write(
        const ClawSaveableItemsData& level, const std::function<void()>& changeStore = [] {}) const;

private:
    void Try(const std::function<void()>& write) const;

    std::string name;
    std::string checksumKey;
};

}  // namespace ClawMinigame
