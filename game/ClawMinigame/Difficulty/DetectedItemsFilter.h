#pragma once

#include <vector>

#include "game/ClawMinigame/Difficulty/DifficultyTypes.h"
#include "game/ClawMinigame/Items/ItemBase.h"
#include "game/Enums/ClawType.h"

namespace ClawMinigame {

/// Makes the claw game harder for those who have saved up many turns.
namespace DynamicDifficultyManager {

void SetEnabled(bool isEnabled);
/// What the area's energy asks for now; nothing while it is switched off.
std::optional<DifficultyTypes> TryGetDifficulty();

}  // namespace DynamicDifficultyManager

/// Decides how much one grab may bring up. Big things crowd out small ones and the other way round, the more
/// the harder the game is.
class DetectedItemsFilter {
public:
    /// The small items' number is the limit for all together. The difficulty counts while the dynamic one is
    /// off.
    DetectedItemsFilter(Enums::ClawType clawType, DifficultyTypes difficulty, int maxSmallItems,
                        int maxMediumItems, int maxBigItems);

    /// Whether such an item may join those that the claw holds.
    bool IsItemEligibleForCollection(ItemType type, ItemSize size,
                                     const std::vector<engine::Ref<ItemBase>>& held);

private:
    Enums::ClawType clawType;
    DifficultyTypes difficulty;
    int capacity[3];  // by ItemSize
};

}  // namespace ClawMinigame
