/*
 * Puts the capsules from the house's spots into the beds of the chest, and lets them hop when
 * asked. Show must place the beds first, since Stir works on the pictures it has set.
 */
#include "game/HubArea/UI/Inventory/Sleepers.h"

#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"

namespace HubArea {

void Sleepers::Show() {
    auto bed = beds.begin();
    for (const auto& spot : SavedData::SavedDataManager::Instance().HubData().spots.CapsuleSpots()) {
        // Locked spots use up no bed: if the second of three is locked, the third spot gets the
        // second bed. An empty spot does take one, but without a capsule in it.
        if (spot.capsuleSpotState != CapsuleSpotState::Locked && bed != beds.end()) {
            (*bed)->GetTransform().Parent()->Owner().SetActive(true);
            (*bed)->GetRect().KillTweens();
            (*bed)->GetRect().SetAnchoredPosition({0, 0});
            (*bed)->SetGraphic(PictureOf(spot));
            ++bed;
        }
    }
    for (; bed != beds.end(); ++bed) {
        (*bed)->GetTransform().Parent()->Owner().SetActive(false);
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
    // Each loop is one way, so four are up, down, up, down, and the capsule ends where it began.
    constexpr int TWICE = 4;
    float delay = PAUSE;
    for (const auto& bed : beds) {
        // Beds without a capsule or still hopping are passed over and add no delay, so the others
        // follow each other without gaps.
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
