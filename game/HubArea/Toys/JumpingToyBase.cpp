/*
 * Plays the bounces of a pet on a toy, one for each call of OnJumpState. PlayJump and ChooseJump
 * pick the animation first, because that choice also sets jumpHeight and isTrick, from which
 * speed, peak and duration are then worked out. The pet's movement, its shadow and the toy's own
 * track are all fitted to the same duration. The end of an interaction resets what belongs to the
 * pet's visit, while the countdown to the next trick runs on.
 */
#include "game/HubArea/Toys/JumpingToyBase.h"

#include <utility>

#include "game/Enums/PombitType.h"
#include "game/Enums/ToyType.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Toys/TapAnswer.h"

namespace HubArea::Toys {

using Animation::CharAnimations;

void JumpingToyBase::InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) {
    ToyStatesManagerBase::InitToy(energyAccumulationData);
    initialShadowScale = shadowRenderer->GetTransform().LocalScale();
}

void JumpingToyBase::OnInteractionEnded(CharControllerBase&) {
    ToggleShadow(false);
    isFirstJump = true;
    nextHeight = 0;
}

void JumpingToyBase::OnTouchStart() {
    ToyStatesManagerBase::OnTouchStart();
    ThrillPet();
}

engine::Wait JumpingToyBase::OnJumpState(const engine::TrackEntryPtr& toyEntry) {
    constexpr float EXTRA_HEIGHT = 0.25f;
    CharControllerBase* pet = TryGetChar(Entry::Main);
    const auto jump = pet ? PlayJump(*pet) : nullptr;
    if (!jump) {
        // Without a pet or an animation there is no length to wait for, so only a frame passes.
        return engine::NextFrame;
    }
    jump->timeScale = isTrick ? 1 : AnimationSpeed();  // what a tap has brought is seen to its end
    jump->Reached.Subscribe(this, &JumpingToyBase::OnCalledByJump);
    if (toyEntry) {  // what takes off together comes down together
        // A toy entry of 2 s beside a jump of 1 s at speed 1.5 gets speed 3, and both last 0.67 s.
        toyEntry->timeScale = jump->timeScale * toyEntry->Length() / jump->Length();
    }
    const bool isAdult = pet->GetCharType() == CharType::Adult;
    const float height = ByCharge(0, EXTRA_HEIGHT);
    const engine::Vec3 start = pet->GetTransform().Position();
    const engine::Vec3 target = (isAdult ? jumpTargetAdult : jumpTargetBlob)->Position();
    // A jumpHeight of 0.5 turns halfway to the target, and one above 1 goes past it. The charge's
    // share is added to y and z alike.
    const engine::Vec3 top = start + (target - start) * jumpHeight + engine::Vec3(0, height, height);
    const float duration = jump->Length() * (isTrick ? 1 : AnimationDurationScale());
    pet->GetTransform().KillTweens();
    // The second loop runs backwards, so a jump of 1 s rises for 0.5 s and comes back to start in
    // another 0.5 s.
    pet->GetTransform().TweenPosition(top, duration / 2).SetEase(jumpEase).SetLoops(2, engine::Loop::Yoyo);
    ToggleShadow(true);
    PlayJumpShadowAnimation(duration / 2);
    PlayJumpSound();
    return engine::Seconds(duration);
}

void JumpingToyBase::OnCalledByJump(const std::string& movement) {
    if (CharControllerBase* pet = TryGetChar(Entry::Main)) {
        TapAnswer::Join(*pet, movement, 1);
    }
}

engine::TrackEntryPtr JumpingToyBase::PlayJump(CharControllerBase& pet) {
    engine::SkeletonRenderer& body = pet.Animator().SpineRenderer();
    const std::string own = ChooseJump(pet);
    return body.Data()->FindAnimation(own)
               ? body.Play(own, true)
               : pet.Animator().PlayAnimationOnTrack(CharAnimations::JumpFrontNoShadow, 0, true);
}

std::string JumpingToyBase::ChooseJump(const CharControllerBase& pet) {
    constexpr float HIGHER_BY_CHARGE = 1.25f;
    const std::string jump = engine::NameOf(CharAnimations::JumpFrontNoShadow);
    // Kept from jump to jump, so that only the step from not full to full brings a trick, and a
    // toy that stays full does not repeat it.
    const bool wasFull = std::exchange(isFull, EnergyHandler().AccumulatedEnergyRatio() >= 1);
    jumpHeight = 1;
    isTrick = false;
    if (std::exchange(isFirstJump, false)) {
        const std::string ofItsKind = jump + engine::NameOf(pet.pombitType);
        if (pet.Animator().SpineRenderer().Data()->FindAnimation(ofItsKind)) {
            return ofItsKind;
        }
    }
    // The countdown moves even when the charge brings the trick. Set back to 24, it lets 23 other
    // jumps pass before the next one.
    isTrick = --jumpsUntilTrick <= 0 || (isFull && !wasFull);
    if (isTrick) {
        jumpsUntilTrick = jumpsPerTrick;
        return "Trick" + engine::NameOf(Type());
    }
    std::string plain = jump + engine::NameOf(Type());
    if (!jumpHeights.empty()) {
        jumpHeight = jumpHeights[nextHeight++] * ByCharge(1, HIGHER_BY_CHARGE);
        // The index has already moved on, so names count from 1: three heights give the endings 1,
        // 2, 3 and then 1 again.
        plain += std::to_string(nextHeight);
        nextHeight %= jumpHeights.size();
    }
    return plain;
}

void JumpingToyBase::PlayJumpShadowAnimation(float duration) {
    constexpr float SHADOW_SCALE = 0.5f;
    engine::Transform& shadow = shadowRenderer->GetTransform();
    shadow.KillTweens();
    // A tween cut off midway leaves the shadow small, and the new one would then return to that
    // size instead of the full one.
    shadow.SetScale(initialShadowScale);
    shadow.TweenScale(initialShadowScale * SHADOW_SCALE, duration)
        .SetEase(jumpEase)
        .SetLoops(2, engine::Loop::Yoyo);
}

}  // namespace HubArea::Toys
