#include "game/HubArea/UI/Inventory/Sleepers.h"

#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"

namespace HubArea {

void Sleepers::Show() {
    const auto& spots = SavedData::SavedDataManager::Instance().HubData().spots.CapsuleSpots();
    for (size_t i = 0; i < beds.size(); ++i) {
        const bool isOpen = i < spots.size() && spots[i].capsuleSpotState != CapsuleSpotState::Locked;
        beds[i]->GetTransform().Parent()->Owner().SetActive(isOpen);
        beds[i]->GetRect().KillTweens();
        beds[i]->GetRect().SetAnchoredPosition({0, 0});
        if (isOpen) {
            beds[i]->SetGraphic(PictureOf(spots[i]));
        }
    }
}

Shared::ItemGraphicData Sleepers::PictureOf(const SavedData::CapsuleSpotData& spot) const {
    if (spot.capsuleSpotState == CapsuleSpotState::Empty) {
        return {};
    }
    return spot.spotType == CapsuleSpotType::Character
               ? itemPictures->Of(spot.capsuleType)
               : itemPictures->Of(spot.clothingCapsuleType, spot.clothType);
}

void Sleepers::Stir() {
    constexpr float PAUSE = 0.14f;
    constexpr float TIME = 0.16f;
    constexpr engine::Vec2 HOP{0, 46};
    constexpr int TWICE = 4;
    float delay = PAUSE;
    for (const auto& bed : beds) {
        if (auto* capsule = dynamic_cast<engine::SkeletonGraphic*>(bed->VisibleGraphic());
            capsule && !bed->GetRect().IsTweening()) {
            capsule->PlayOnce("Stirred", "Idle02");
            bed->GetRect()
                .TweenAnchored(HOP, TIME)
                .SetDelay(delay)
                .SetEase(engine::Ease::OutQuad)
                .SetLoops(TWICE, engine::Loop::Yoyo);
            delay += PAUSE;
        }
    }
}

}  // namespace HubArea
