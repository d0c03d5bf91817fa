#include "game/ClawMinigame/Items/Capsules.h"

#include "game/Shared/Data/SkinNames.h"

namespace ClawMinigame {

void CapsuleBase::ShowSkin() {
    engine::Skeleton& skeleton = skeletonAnimation->GetSkeleton();
    skeleton.SetSkin(SkinName());
    skeleton.ResetSlots();
    skeleton.Show("shadow", "");
}

std::string CharacterCapsule::SkinName() const {
    return area ? Shared::GetSkinName(pombitType, *area) : Shared::GetSkinName(pombitType);
}

void ClothingCapsule::SetClothType(ClothType type) {
    clothType = type;
    ShowSkin();
}

std::string ClothingCapsule::SkinName() const {
    return Shared::GetClothCapsuleSkinName(capsuleType, clothType);
}

}  // namespace ClawMinigame
