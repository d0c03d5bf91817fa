#include "game/Shared/Interface/PetPictures.h"

#include "engine/base/Random.h"
#include "game/Shared/Data/SkinNames.h"

namespace Shared {

void DressPet(engine::SkeletonGraphic& pet, PombitType type, std::optional<HubAreaType> area) {
    pet.GetSkeleton().SetSkin(area ? GetSkinName(type, *area) : GetSkinName(type));
    pet.GetSkeleton().ResetSlots();
}

void PlayIdle(engine::SkeletonGraphic& pet) {
    if (const engine::TrackEntryPtr idle = pet.Play("Idle", true)) {
        idle->trackTime = engine::Random::Between(0, idle->Length());
    }
}

}  // namespace Shared
