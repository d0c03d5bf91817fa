#include "game/HubArea/UI/Hint.h"

#include "game/SkinManagement/DressUp/DressUpSkinsManager.h"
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

void Hint::LetGo() {
    carriedPet->Owner().SetActive(false);
    cloud->KillTweens();
}

void Hint::Carry(engine::SkeletonRenderer& pet) {
    constexpr engine::Vec3 BEFORE{0, 0.2f, -0.2f};  // on the way to the camera
    carriedPet->SetData(pet.Data());
    carriedPet->GetSkeleton().SetSkin(pet.GetSkeleton().GetSkin());
    carriedPet->GetTransform().SetPosition(pet.GetTransform().Position() + BEFORE);
    carriedPet->Owner().SetActive(true);
    carriedPet->Play("InAir01", true);
}

void Hint::Promise(Enums::PombitType kind, Enums::CharType form) {
    constexpr float TIME_TO_GROW = 0.35f;
    constexpr float TIME_TO_GO = 0.2f;
    const bool isAdult = form == Enums::CharType::Adult;
    promisedAdult->Owner().SetActive(isAdult);
    promisedBaby->Owner().SetActive(!isAdult);
    engine::SkeletonRenderer& pet = isAdult ? *promisedAdult : *promisedBaby;
    pet.GetSkeleton().SetSkin(SkinManagement::DressUpSkinsManager::Of(form).GetDefaultSkin(kind));
    pet.Play("Cheer", true);
    cloud->KillTweens();
    cloud->Owner().SetActive(true);
    cloud->SetScale(0);
    cloud->TweenScale(1, TIME_TO_GROW).SetEase(engine::Ease::OutBack);
    cloud->TweenScale(0, TIME_TO_GO)
        .SetDelay(TIME_OF_PROMISE - TIME_TO_GO)
        .SetEase(engine::Ease::InBack)
        .OnEnd(this, [this] { cloud->Owner().SetActive(false); });
}

void Hint::TryHide(const TouchableObjectBase& oldTarget) {
    if (target == &oldTarget) {
        Hide();
    }
}

}  // namespace HubArea
