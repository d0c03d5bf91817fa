/*
 * Gives a pet the skin for its type and area, and starts its looping idle movement.
 */
#include "game/Shared/Interface/PetPictures.h"

#include "game/Shared/Data/SkinNames.h"

namespace Shared {

void DressPet(engine::SkeletonGraphic& pet, PombitType type, std::optional<HubAreaType> area) {
    pet.GetSkeleton().SetSkin(area ? GetSkinName(type, *area) : GetSkinName(type));
    pet.GetSkeleton().ResetSlots();
}

void PlayIdle(engine::SkeletonGraphic& pet) {
    // Without a track entry there is nothing to shift.
    if (const engine::TrackEntryPtr idle = pet.Play("Idle", true)) {
        idle->BeginAnywhere();
    }
}

}  // namespace Shared
