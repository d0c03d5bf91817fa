#pragma once

#include <optional>
#include <utility>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "game/Enums/CharProgressState.h"
#include "game/Enums/EnumsFwd.h"
#include "game/Enums/HubAreaType.h"

namespace Shared {

using namespace Enums;

using ReachedPombit = std::pair<PombitType, CharProgressState>;

/// How far the player has come with an area's pets. Each kind is met as a capsule, then a blob, then an
/// adult; the next kind counts once the one before is an adult. Derived from what is saved, and itself never
/// saved.
class MergeProgressDataManager {
public:
    MergeProgressDataManager(std::vector<PombitType> typesInOrder, HubAreaType area);

    /// Looks at the area's pets again. A pet that is just being made is told with its state, before it is
    /// counted.
    void UpdateProgress(std::optional<ReachedPombit> made = {});

    const std::vector<PombitType>& TypesForProgression() const { return typesForProgression; }

    /// What was reached last in this run.
    ReachedPombit LatestUnlockedPombit() const { return latestUnlockedPombit; }
    /// Whether something was reached since this was last asked. Asking forgets it.
    bool TakeUnlockedNewPombitOrState() { return std::exchange(hasUnlockedNewPombitOrState, false); }

    /// Whether the kind has come exactly this far.
    bool IsTypeUnlocked(PombitType type, CharProgressState expected) const;
    bool IsProgressionCompleted() const;

    CharProgressState GetCharStateOfType(PombitType type) const;
    bool IsCapsulePlacedInInventoryOrScene(PombitType type) const;

private:
    HubAreaType area;
    std::vector<PombitType> typesForProgression;
    // Up to the first kind without an adult.
    engine::OrderedMap<PombitType, CharProgressState> collectedChars;
    ReachedPombit latestUnlockedPombit;
    bool hasUnlockedNewPombitOrState = false;
};

}  // namespace Shared
