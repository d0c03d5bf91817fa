/*
 * Writes the current skip price below each capsule whose timer runs, asking the finder anew for
 * every such capsule.
 */
#include "game/HubArea/House/SkipPriceSigns.h"

namespace HubArea::House {

void SkipPriceSigns::Update(const std::vector<engine::Ref<CapsuleSpot>>& spots) {
    for (const auto& each : spots) {
        const CapsuleController* capsule = each->CharCapsule();
        if (findPrice && capsule && capsule->GetTimer().IsActive()) {
            capsule->GetTimer().ShowSkipPrice(findPrice());
        }
    }
}

}  // namespace HubArea::House
