/*
 * Decides for a visiting pet whether it rests before it bounces. A coin toss at the start of the
 * visit is stored, PlayState uses it up on its first call, and the calls after that go to Jump,
 * which a derived toy supplies along with its poses.
 */
#include "game/HubArea/Toys/SittingToyBase.h"

#include "engine/base/Random.h"
#include "game/HubArea/Chars/CharControllerBase.h"

namespace HubArea::Toys {

void SittingToyBase::InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) {
    JumpingToyBase::InitToy(energyAccumulationData);
    PlayIdle();
}

void SittingToyBase::OnInteractionStarted(CharControllerBase& pet) {
    isRestDue = engine::Random::CoinToss();
    isResting = false;
    pet.Animator().PlayAnimation(Animation::CharAnimations::Idle, true);
}

void SittingToyBase::OnInteractionEnded(CharControllerBase& pet) {
    JumpingToyBase::OnInteractionEnded(pet);
    PlayIdle();
}

void SittingToyBase::OnTouchStart() {
    JumpingToyBase::OnTouchStart();
    // isRestDue is already false by now, so the next PlayState jumps instead of resting again.
    if (isResting && IsOccupied() && !IsInterrupted()) {
        StartSequence();
    }
}

engine::Wait SittingToyBase::PlayState() {
    constexpr float REST_DURATION = 5;
    // The exchange spends the toss, so one visit has one rest at most.
    isResting = std::exchange(isRestDue, false);
    if (isResting) {
        SitDown();
        ToggleShadow(false);
        return engine::Seconds(REST_DURATION);
    }
    // SitDown may have left the pet at sitTarget, while Jump counts on it being in its slot.
    SnapCharToTarget(Entry::Main);
    return Jump();
}

void SittingToyBase::SitDown() {
    constexpr float TRANSITION_DURATION = 0.35f;
    if (CharControllerBase* pet = TryGetChar(Entry::Main)) {
        pet->GetTransform().KillTweens();
        pet->GetTransform()
            .TweenPosition(sitTarget->Position(), TRANSITION_DURATION)
            .SetEase(engine::Ease::OutBack);
    }
    PlaySitPose();
}

}  // namespace HubArea::Toys
