#include "game/HubArea/House/SkipPriceSigns.h"

#include "engine/base/Time.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"

namespace HubArea::House {

void SkipPriceSigns::Update(const std::vector<engine::Ref<CapsuleSpot>>& spots) {
    constexpr float LONGEST_REST = 10;  // an ad gets ready without a word
    const auto findTimer = [](const CapsuleSpot& spot) {
        const CapsuleController* capsule = spot.CharCapsule();
        return capsule && capsule->GetTimer().IsActive() ? &capsule->GetTimer() : nullptr;
    };
    const auto hatching = std::ranges::count_if(spots, [&](const auto& each) { return findTimer(*each); });
    const Circumstances now{static_cast<int>(hatching),
                            SavedData::SavedDataManager::Instance().PlayerData().Coins(),
                            Varnholt::AdServices::GetState()};
    timeSinceAsked += engine::Time::Delta();
    if (!findPrice || (now == asked && (hatching == 0 || timeSinceAsked < LONGEST_REST))) {
        return;
    }
    asked = now;
    timeSinceAsked = 0;
    const std::optional<int> price = hatching > 0 ? findPrice() : std::nullopt;
    for (const auto& each : spots) {
        if (Timer* timer = findTimer(*each)) {
            timer->ShowSkipPrice(price);
        }
    }
}

}  // namespace HubArea::House
