/*
 * Plays a looping idle on track 0 and breaks into it with a single squish at a jump or a touch.
 * The idle is queued behind each squish, so the pool comes back to rest by itself. Both occasions
 * also let out water, from one place after another.
 */
#include "game/HubArea/Toys/FlowerPool.h"

namespace HubArea::Toys {

using enum FlowerPoolAnimations;

void FlowerPool::InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) {
    JumpingToyBase::InitToy(energyAccumulationData);
    waterFXManager.Init(Owner(), 2 * static_cast<int>(waterSplashes.size()));  // the next jump comes soon
    animator->PlayAnimationOnTrack(Idle, 0, true);
}

engine::Wait FlowerPool::PlayState() {
    SnapCharToTarget(Entry::Main);
    const auto squish = animator->PlayAnimationOnTrack(Squish, 0);
    animator->QueueAnimationOnTrack(Idle, 0, true);
    Splash(ByCharge(0.5f, 1));
    return OnJumpState(squish);
}

void FlowerPool::Splash(float strength) {
    if (!waterSplashes.empty()) {
        // The counter only grows and the remainder picks the place: with three places, four calls
        // use 0, 1, 2 and 0 again.
        waterFXManager.PlayEffect(*waterSplashes[nextSplash++ % waterSplashes.size()], strength);
    }
}

void FlowerPool::PlayJumpSound() {
    SoundHandler().PlaySound(Sound::BeachToySound::FlowerPoolJump, soundsPack, 1);
}

void FlowerPool::OnInteractionInterrupted() {
    animator->PlayAnimationOnTrack(Idle, 0, true);
}

void FlowerPool::PlayScaleUpAnimation() {
    constexpr float ON_TOUCH_ALPHA = 0.7f;
    JumpingToyBase::PlayScaleUpAnimation();
    Splash(0);
    if (const auto squish = animator->PlayAnimationOnTrack(Squish, 0)) {
        squish->alpha = ON_TOUCH_ALPHA;
    }
    animator->QueueAnimationOnTrack(Idle, 0, true);
}

}  // namespace HubArea::Toys
