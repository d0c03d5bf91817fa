/*
 * Plays the trampoline's bounces, lamps and sounds for the sitting-toy base class. Jump draws a
 * random bounce, keeps it in currentJumpAnim and passes its track entry to the inherited
 * OnJumpState, whose wait it returns. A touch uses that stored bounce again, so it echoes the last
 * jump.
 */
#include "game/HubArea/Toys/Trampoline.h"

#include "game/Utils/CollectionExtensions.h"

namespace HubArea::Toys {

using enum TrampolineAnimations;

namespace {

// The lamps have a track of their own, so a flash never replaces the bounce or idle on track 0.
constexpr int LIGHT_TRACK = 3;
const std::vector JUMP_ANIMATIONS{TrampolineJump01, TrampolineJump02, TrampolineJump03};
const std::vector LIGHT_ANIMATIONS{Light01, Light02, Light03};

}  // namespace

void Trampoline::PlayIdle() {
    animator->PlayAnimationOnTrack(Idle, 0, true);
}

engine::Wait Trampoline::Jump() {
    constexpr float TOY_JUMP_SOUND_VOLUME = 0.15f;
    currentJumpAnim = Utils::GetRandomItem(JUMP_ANIMATIONS);
    animator->PlayAnimationOnTrack(Utils::GetRandomItem(LIGHT_ANIMATIONS), LIGHT_TRACK);
    const auto bounce = animator->PlayAnimationOnTrack(currentJumpAnim, 0);
    if (bounce) {
        // Alpha is the weight of the bounce in the pose, so the charge sets how far it moves the
        // trampoline.
        bounce->alpha = ByCharge(0.1f, 0.5f);
    }
    SoundHandler().PlaySound(Sound::HomeToySound::TrampolineJump, soundsPack, TOY_JUMP_SOUND_VOLUME);
    return OnJumpState(bounce);
}

void Trampoline::PlaySitPose() {
    animator->PlayAnimationOnTrack(TrampolineStand, 0, true);
}

void Trampoline::PlayJumpSound() {
    constexpr float JUMP_SOUND_VOLUME = 0.65f;
    SoundHandler().PlaySound(Sound::HomeToySound::TrampolineJump, soundsPack, JUMP_SOUND_VOLUME);
}

void Trampoline::PlayScaleUpAnimation() {
    constexpr float ON_TOUCH_ALPHA = 0.1f;
    constexpr float IDLE_MIX = 0.35f;
    SittingToyBase::PlayScaleUpAnimation();
    // A pet that is only standing gets a full random bounce; otherwise the last one is repeated at
    // a tenth of its weight.
    if (animator->IsAnimationPlayedOnTrack(TrampolineStand)) {
        animator->PlayAnimationOnTrack(Utils::GetRandomItem(JUMP_ANIMATIONS), 0);
    } else if (const auto bounce = animator->PlayAnimationOnTrack(currentJumpAnim, 0)) {
        bounce->alpha = ON_TOUCH_ALPHA;
    }
    if (const auto idle = animator->QueueAnimationOnTrack(Idle, 0, true)) {
        idle->mixDuration = IDLE_MIX;
    }
}

}  // namespace HubArea::Toys
