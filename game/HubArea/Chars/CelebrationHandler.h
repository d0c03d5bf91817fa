#pragma once

#include "game/HubArea/Chars/CelebrationArea.h"
#include "game/HubArea/Chars/CharControllerBase.h"

namespace HubArea {

/// Brings pets to the spots of a celebration, sends the others out of the way, and lets all go afterwards.
/// The star of a party goes with its ball, and is out of sight then.
class CelebrationHandler {
public:
    /// The star of a party is a grown pet of this kind.
    CelebrationHandler(const std::vector<CharControllerBase*>& activePombits, PombitType customPombitType,
                       const GridSystem& gridSystem);

    void StartCelebration(CelebrationArea& area);
    void EndCelebration(CelebrationArea& area);

private:
    bool IsBlocked(const Spot& spot) const;
    void ReleasePombits(CelebrationArea& area);

    const std::vector<CharControllerBase*>& activePombits;
    const PombitType customPombitType;
    const GridSystem& gridSystem;
};

}  // namespace HubArea
