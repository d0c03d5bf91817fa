#include "game/HubArea/Toys/JumpingToyBase.h"

#include "game/HubArea/Chars/CharControllerBase.h"

namespace HubArea::Toys {

void JumpingToyBase::InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) {
    ToyStatesManagerBase::InitToy(energyAccumulationData);
    initialShadowScale = shadowRenderer->GetTransform().LocalScale();
}

engine::Wait JumpingToyBase::OnJumpState(const engine::TrackEntryPtr& toyEntry) {
    constexpr float EXTRA_HEIGHT = 0.25f;
    CharControllerBase* pet = TryGetChar(Entry::Main);
    const auto jump =
        pet ? pet->Animator().PlayAnimationOnTrack(Animation::CharAnimations::JumpFrontNoShadow, 0, true)
            : nullptr;
    if (!jump) {
        return engine::NextFrame;
    }
    jump->timeScale = AnimationSpeed();
    if (toyEntry) {
        toyEntry->timeScale = AnimationSpeed();
    }
    const bool isAdult = pet->GetCharType() == CharType::Adult;
    const float height = ByCharge(0, EXTRA_HEIGHT);
    const engine::Vec3 top =
        (isAdult ? jumpTargetAdult : jumpTargetBlob)->Position() + engine::Vec3(0, height, height);
    const float duration = jump->Length() * AnimationDurationScale();
    pet->GetTransform().KillTweens();
    pet->GetTransform().TweenPosition(top, duration / 2).SetEase(jumpEase).SetLoops(2, engine::Loop::Yoyo);
    ToggleShadow(true);
    PlayJumpShadowAnimation(duration / 2);
    PlayJumpSound();
    return engine::Seconds(duration);
}

void JumpingToyBase::PlayJumpShadowAnimation(float duration) {
    constexpr float SHADOW_SCALE = 0.5f;
    engine::Transform& shadow = shadowRenderer->GetTransform();
    shadow.KillTweens();
    shadow.SetScale(initialShadowScale);
    shadow.TweenScale(initialShadowScale * SHADOW_SCALE, duration)
        .SetEase(jumpEase)
        .SetLoops(2, engine::Loop::Yoyo);
}

}  // namespace HubArea::Toys
