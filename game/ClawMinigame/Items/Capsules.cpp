#include "game/ClawMinigame/Items/Capsules.h"

#include "game/Shared/Data/SkinNames.h"

namespace ClawMinigame {

void CapsuleBase::ShowSkin() {
    engine::Skeleton& skeleton = skeletonAnimation->GetSkeleton();
    skeleton.SetSkin(SkinName());
    skeleton.ResetSlots();
    skeleton.Show("shadow", "");
}

void CapsuleBase::OnTaken() {
    KillTweens();
    RestPicture();
    skeletonAnimation->Play("Taken");
}

void CapsuleBase::Tease() {
    constexpr float TIME = 2.4f;  // of its movement
    constexpr float STANDING_UP = 0.1f;
    constexpr float HEIGHT = 0.35f;
    skeletonAnimation->Play("Missed");
    engine::Tween::Value(this, 0, 1, TIME,
                         {this,
                          [this](float way) {
                              const float share = engine::Clamp01(std::min(way, 1 - way) / STANDING_UP);
                              const float tilt = std::remainder(GetTransform().Euler().z, 360.0f);
                              MovePicture({0, HEIGHT * share}, -tilt * share);
                          }})
        .SetEase(engine::Ease::Linear)
        .OnComplete(this, &CapsuleBase::RestPicture);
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
