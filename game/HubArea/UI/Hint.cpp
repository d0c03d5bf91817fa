#include "game/HubArea/UI/Hint.h"

#include "game/Sound/Sounds.h"

namespace HubArea {

void Hint::Show(TouchableObjectBase& newTarget, Shared::HintAnimations animation) {
    target = newTarget;
    GetTransform().SetPosition(newTarget.GetCenterPosition());
    GetTransform().SetScale(1);
    Owner().SetActive(true);
    Sound::PlaySound(Sound::UISounds::HintShow, uiSoundsPackData);
    animator->PlayAnimationOnTrack(animation, 0, true);
}

void Hint::Hide() {
    target = nullptr;
    LetGo();
    Owner().SetActive(false);
}

void Hint::Carry(engine::SkeletonRenderer& pet) {
    constexpr engine::Vec3 BEFORE{0, 0.2f, -0.2f};  // on the way to the camera
    carriedPet->SetData(pet.Data());
    carriedPet->GetSkeleton().SetSkin(pet.GetSkeleton().GetSkin());
    carriedPet->GetTransform().SetPosition(pet.GetTransform().Position() + BEFORE);
    carriedPet->Owner().SetActive(true);
    carriedPet->Play("InAir01", true);
}

void Hint::TryHide(const TouchableObjectBase& oldTarget) {
    if (target == &oldTarget) {
        Hide();
    }
}

}  // namespace HubArea
