/*
 * Shows one pet as capsule, blob or grown pet and plays the movements of its milestone.
 * TryUpdateState stores the new state and leaves it to ShowState to switch the pictures. The state
 * change and the pulse both scale the milestone's own rect, so each begins by killing what runs
 * there; StandUp scales the grown pet alone and can run beside them. Init has to come first,
 * because it dresses all three forms and notes the size to which StandUp returns.
 */
#include "game/Shared/Interface/MergeBar/MergeProgressBarMilestone.h"

#include "game/Shared/Interface/PetPictures.h"

namespace Shared {

using engine::Ease;
using engine::Loop;

namespace {

constexpr float GROW_TIME = 0.55f;
constexpr float SHRINK_TIME = GROW_TIME / 4;

}  // namespace

void MergeProgressBarMilestone::Init(PombitType newType, const engine::AssetRef<engine::Texture>& lockSprite,
                                     std::optional<HubAreaType> area) {
    type = newType;
    state.reset();
    // Must be read while the pet has its resting size: StandUp scales it from here and back.
    adultSize = adult->GetTransform().LocalScale().x;
    if (lockIcon && lockSprite) {
        lockIcon->GetSkeleton().HangPicture("lock", lockSprite);
    }
    for (const auto& pet : {capsule, blob, adult}) {
        DressPet(*pet, type, area);
    }
}

bool MergeProgressBarMilestone::TryUpdateState(CharProgressState newState, float delay, bool isAnimated) {
    // An empty state equals no value, so the first update after Init always goes through.
    if (state == newState) {
        return false;
    }
    engine::RectTransform& rect = GetRect();
    // Stands before the new state is stored: ending a waiting change runs ShowState at once, which
    // would otherwise show the new form before the old one has shrunk.
    rect.KillTweens();
    state = newState;
    if (!isAnimated) {
        rect.SetScale(1);
        ShowState();
        return true;
    }
    // A hint may end it before its turn. The new form is shown all the same.
    rect.TweenScale(0, SHRINK_TIME)
        .SetDelay(delay)
        .SetEase(Ease::InBack)
        .OnComplete(this, [this] { GetRect().TweenScale(1, GROW_TIME).SetEase(Ease::OutBack); })
        .OnEnd(this, &MergeProgressBarMilestone::ShowState);
    return true;
}

void MergeProgressBarMilestone::ShowState() {
    const bool isUnknown = state == CharProgressState::Unknown;
    unavailableMark->SetActive(isUnknown);
    // An unknown pet borrows the capsule picture under a cover; CLEAR takes the cover off again.
    capsule->fill = isUnknown ? unavailableColor : engine::CLEAR;
    capsule->Owner().SetActive(isUnknown || state == CharProgressState::Capsule);
    blob->Owner().SetActive(state == CharProgressState::Blob);
    adult->Owner().SetActive(state == CharProgressState::Adult);
    PlayIdle(state == CharProgressState::Adult ? *adult : *blob);
}

void MergeProgressBarMilestone::PlayPulsateAnimation(int times) {
    constexpr float SCALE = 1.22f;
    constexpr float TIME = 0.18f;
    GetRect().KillTweens();
    GetRect().SetScale(1);
    // A yoyo counts each way as a loop, hence two per pulse, and the even number ends at scale 1.
    // One pulse takes 2 * 0.18 = 0.36 seconds.
    GetRect().TweenScale(SCALE, TIME).SetEase(Ease::InOutSine).SetLoops(2 * times, Loop::Yoyo);
}

void MergeProgressBarMilestone::ShowLockHint() {
    constexpr float SHOWN_TIME = 1.2f;
    lock->KillTweens();
    // Set to nothing before it is switched on, so that the lock is never seen at its old size. It
    // grows for 0.55 seconds, stays for 1.2, shrinks for about 0.14 and is then switched off.
    lock->SetScale(0);
    lock->Owner().SetActive(true);
    lock->TweenScale(1, GROW_TIME).SetEase(Ease::OutBack).OnComplete(this, [this] {
        lock->TweenScale(0, SHRINK_TIME).SetDelay(SHOWN_TIME).SetEase(Ease::InBack).OnComplete(this, [this] {
            lock->Owner().SetActive(false);
        });
    });
    WakeLockIcon();
    PlayPulsateAnimation(1);
}

void MergeProgressBarMilestone::StandUp(float delay, float untilItCheers) {
    constexpr float SHOWN_TIME = 2.8f;
    const bool isGrown = state == CharProgressState::Adult;
    engine::Transform& pet = adult->GetTransform();
    pet.KillTweens();
    pet.SetScale(isGrown ? adultSize : 0);
    adult->fill = isGrown ? engine::CLEAR : shadowColor;
    adult->Owner().SetActive(true);
    // Counted from this call and not from the end of the delay, so pets that rise one after
    // another can still cheer together.
    engine::Tween::Call(&pet, untilItCheers, [this] { adult->PlayAnew("Cheer", "Idle"); });
    pet.TweenScale(adultSize * standingSize, GROW_TIME)
        .SetDelay(delay)
        .SetEase(Ease::OutBack)
        .OnComplete(this, [this, isGrown] {
            // A grown pet returns to its own size and stays; a shadow vanishes and is switched
            // off. With a delay of 0.2 the pet stands at 0.75 seconds and begins to shrink at
            // 3.55.
            adult->GetTransform()
                .TweenScale(isGrown ? adultSize : 0, SHRINK_TIME)
                .SetDelay(SHOWN_TIME)
                .SetEase(Ease::InBack)
                .OnComplete(this, [this, isGrown] { adult->Owner().SetActive(isGrown); });
        });
}

void MergeProgressBarMilestone::WakeLockIcon() {
    constexpr float FLASH_TIME = 0.15f;
    static constexpr engine::Color FLASH_COLOR{2 / 3.0f, 0, 0, 2 / 3.0f};
    lockIcon->PlayAnew("NotYet", "Sleep");
    lockLight->KillTweens();
    // A flash cut short may have left any colour. Four loops make two flashes and end on white
    // again.
    lockLight->color = engine::WHITE;
    engine::RectTransform& rect = lockIcon->GetRect();
    rect.KillTweens();
    rect.SetScale(0);
    rect.TweenScale(1, GROW_TIME).SetDelay(SHRINK_TIME).SetEase(Ease::OutBack).OnComplete(this, [this] {
        lockLight->TweenColor(FLASH_COLOR, FLASH_TIME).SetEase(Ease::InOutSine).SetLoops(4, Loop::Yoyo);
    });
}

}  // namespace Shared
