/*
 * Sets up a clothing capsule from its saved spot and shows the cloth won, leaving stages and
 * movement to the handler.
 */
#include "game/HubArea/House/ClothingCapsuleController.h"

#include "game/Shared/Data/SkinNames.h"

namespace HubArea::House {

void ClothingCapsuleController::Init(const SavedData::CapsuleSpotData& spot, int newSpotId) {
    constexpr int MAX_STAGE_COUNT = 3;
    capsuleType = spot.clothingCapsuleType;
    clothType = spot.clothType;
    spotId = newSpotId;
    // Built only once, because its constructor measures the untouched template. Until the first
    // Init there is none, and Handler() throws.
    if (!handler) {
        handler.emplace(*this, parts, CapsuleAnimations::Open);
    }
    const std::string skin = Shared::GetClothCapsuleSkinName(capsuleType, clothType);
    handler->Reinitialize(parts.animator->SpineRenderer().Data()->FindSkin(skin), spot.capsuleStage,
                          MAX_STAGE_COUNT);
    // Must follow Reinitialize, which hides the arrow and clears its flag.
    handler->PlayArrowHintAnimation();
}

void ClothingCapsuleController::ShowUnlockedCloth(const std::string& iconPath, Enums::ClothType type,
                                                  const std::string& text) {
    clothDisplay.Show(engine::Assets::Load<engine::Texture>(iconPath), type, text);
}

}  // namespace HubArea::House
