/*
 * Spreads the hammock's motion over four tracks, so that cloth, leaves, bounce and trick can start
 * and stop on their own. The cloth track also serves as state: whether Sit plays there tells Jump
 * and PlayScaleUpAnimation which pose they start from. PlaySitPose leads into that pose, and Jump
 * leads back to the idle before it bounces.
 */
#include "game/HubArea/Toys/Hammock.h"

#include "game/HubArea/Chars/CharControllerBase.h"

namespace HubArea::Toys {

using enum HammockAnimations;
using Sound::BeachToySound;

namespace {

// Spine applies higher tracks over lower ones, so the order counts: the bounce comes over both
// idles, and the trick over all.
enum Track { CLOTH, LEAVES, BOUNCE, TRICK };
constexpr float IDLE_MIX = 0.35f;

}  // namespace

void Hammock::PlayIdle() {
    animator->PlayAnimationOnTrack(HammockIdle, CLOTH, true);
    animator->PlayAnimationOnTrack(LeafIdle, LEAVES, true);
}

void Hammock::PlaySitPose() {
    // Leaves and bounce would otherwise go on moving over the sit pose.
    animator->ClearTrack(LEAVES);
    animator->ClearTrackAndResetPose(BOUNCE);
    SoundHandler().PlaySound(BeachToySound::HammockTransitionToSit, soundsPack, 1);
    animator->PlayAnimationOnTrack(TransitionToSit, CLOTH);
    animator->QueueAnimationOnTrack(Sit, CLOTH, true);
    if (CharControllerBase* pet = TryGetChar(Entry::Main); pet && !IsInterrupted()) {
        engine::SkeletonRenderer& body = pet->Animator().SpineRenderer();
        pet->Animator().PlayAnimation(Animation::CharAnimations::Idle, true);
        // The delay is as long as the cloth's transition, so the pet changes to its rest when the
        // cloth changes to Sit.
        body.Animations().Queue(0, body.Data()->FindAnimation("HammockRest"), true,
                                animator->GetAnimationDuration(TransitionToSit));
    }
}

engine::Wait Hammock::Jump() {
    // Asked before PlayIdle replaces Sit on this track, or the sound would never come.
    if (animator->IsAnimationPlayedOnTrack(Sit, CLOTH)) {
        SoundHandler().PlaySound(BeachToySound::HammockTransitionToDefault, soundsPack, 1);
    }
    // An idle that runs already is left alone, so that it doesn't start over at every bounce.
    if (!animator->IsAnimationPlayedOnTrack(HammockIdle, CLOTH)) {
        PlayIdle();
    }
    const auto bounce = animator->PlayAnimationOnTrack(HammockAnimations::Jump, BOUNCE);
    if (bounce) {
        bounce->alpha = ByCharge(0.5f, 1);
    }
    animator->AddEmptyAnimation(BOUNCE, IDLE_MIX);
    animator->SetEmptyAnimation(TRICK, 0);
    return OnJumpState(bounce);
}

void Hammock::OnCalledByJump(const std::string& movement) {
    if (animator->SpineRenderer().Play(movement, false, TRICK)) {
        animator->AddEmptyAnimation(TRICK, 0);
    }
}

void Hammock::OnInteractionEnded(CharControllerBase& pet) {
    SittingToyBase::OnInteractionEnded(pet);
    animator->SetEmptyAnimation(TRICK, 0);
}

void Hammock::OnInteractionInterrupted() {
    animator->SetEmptyAnimation(TRICK, 0);
    SitDown();
}

void Hammock::PlayJumpSound() {
    SoundHandler().PlaySound(BeachToySound::HammockJump, soundsPack, 1);
}

void Hammock::PlayScaleUpAnimation() {
    constexpr float ON_TOUCH_ALPHA = 0.5f;
    SittingToyBase::PlayScaleUpAnimation();
    animator->ClearTrack(LEAVES);
    animator->ClearTrackAndResetPose(BOUNCE);
    // A cloth in Sit goes back through its transition, any other bounces at half strength. This
    // bounce runs on the cloth track, so the idle queued below follows it.
    if (animator->IsAnimationPlayedOnTrack(Sit, CLOTH)) {
        animator->PlayAnimationOnTrack(TransitionToIdle, CLOTH);
    } else if (const auto bounce = animator->PlayAnimationOnTrack(HammockAnimations::Jump, CLOTH)) {
        bounce->alpha = ON_TOUCH_ALPHA;
    }
    const float bounceDuration = animator->GetAnimationDuration(HammockAnimations::Jump);
    for (const auto& idle : {animator->QueueAnimationOnTrack(HammockIdle, CLOTH, true),
                             animator->QueueAnimationOnTrack(LeafIdle, LEAVES, true, bounceDuration)}) {
        if (idle) {
            idle->mixDuration = IDLE_MIX;
        }
    }
}

}  // namespace HubArea::Toys
