/*
 * Answers from one list of locks which area opens after which, in both directions. Find does the
 * search for all of them, and the caller names the member to compare. Loading fails when two locks
 * require the same area.
 */
#include "game/Shared/Data/MapProgressionLocksData.h"

#include <algorithm>

namespace Shared {

void MapProgressionLocksData::OnLoaded() {
    for (const UnlockableAreaData& lock : locksData) {
        // Find gives the first match, so a lock that repeats an earlier requirement gets another
        // element's address. If two locks both require Home, the second one finds the first and
        // throws.
        if (Find(&UnlockableAreaData::requiredAreaToComplete, lock.requiredAreaToComplete) != &lock) {
            throw std::runtime_error("Two areas open after " + engine::NameOf(lock.requiredAreaToComplete));
        }
    }
}

// The member serves as the projection of the search. The pointer leads into locksData and holds
// only while that list is unchanged.
const UnlockableAreaData* MapProgressionLocksData::Find(Area member, HubAreaType area) const {
    const auto found = std::ranges::find(locksData, area, member);
    return found == locksData.end() ? nullptr : &*found;
}

std::optional<HubAreaType> MapProgressionLocksData::TryGetUnlockableArea(HubAreaType requiredArea) const {
    const UnlockableAreaData* lock = Find(&UnlockableAreaData::requiredAreaToComplete, requiredArea);
    return lock ? std::optional(lock->unlockableArea) : std::nullopt;
}

HubAreaType MapProgressionLocksData::GetRequiredAreaToComplete(HubAreaType unlockableArea) const {
    const UnlockableAreaData* lock = Find(&UnlockableAreaData::unlockableArea, unlockableArea);
    // A lock that requires Home gives the same answer as no lock at all.
    return lock ? lock->requiredAreaToComplete : HubAreaType::Home;
}

engine::AssetRef<engine::Texture> MapProgressionLocksData::GetLockSpriteForUnlockableArea(
    HubAreaType area) const {
    const UnlockableAreaData* lock = Find(&UnlockableAreaData::unlockableArea, area);
    // The lock holds only a path, so the texture is loaded when it is asked for.
    return lock ? engine::Assets::Load<engine::Texture>(lock->lockSprite) : nullptr;
}

engine::AssetRef<engine::Texture> MapProgressionLocksData::GetLockSpriteByRequiredArea(
    HubAreaType area) const {
    const UnlockableAreaData* lock = Find(&UnlockableAreaData::requiredAreaToComplete, area);
    return lock ? engine::Assets::Load<engine::Texture>(lock->lockSprite) : nullptr;
}

}  // namespace Shared
