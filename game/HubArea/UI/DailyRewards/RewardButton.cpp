/*
 * Shows one day's reward as a card in one of four states. Init fills in picture and title.
 * SetState then switches the signs, the wrapping and the overlay to match the state, and starts
 * the animations that the given type asks for. The pending progress and the wish to keep still are
 * read there, so they have to be set before. Tease and SayGoodNight add gestures of the wrapping
 * that depend on the stored state.
 */
#include "game/HubArea/UI/DailyRewards/RewardButton.h"

#include "engine/tweens/Swings.h"

namespace HubArea {

using engine::Ease;

namespace {

// Every sign on a card comes like this.
void PopUp(engine::RectTransform& rect, float delay) {
    constexpr float TIME = 0.45f;
    // Without this, a tween from an earlier opening could go on scaling the same sign. At scale 0
    // the sign then stays out of sight until its delay is over.
    rect.KillTweens();
    rect.SetScale(0);
    rect.TweenScale(1, TIME).SetDelay(delay).SetEase(Ease::OutBack);
}

}  // namespace

void RewardButton::Init(const RewardButtonData& newData) {
    data = newData;
    rewardGraphic->GetRect().SetSize(data.iconSize);
    rewardGraphic->SetGraphic(data.picture);
    title->SetText(fmt::format("Day {}", data.dayIndex + 1));
}

float RewardButton::AnimationDelay() const {
    constexpr float DELAY_BETWEEN = 0.125f;
    // Index 0 waits 0.125 and index 6 waits 0.875.
    return static_cast<float>(data.dayIndex + 1) * DELAY_BETWEEN;
}

void RewardButton::SetState(RewardButtonState newState, ButtonAnimationType animation) {
    using enum RewardButtonState;
    // Stored first, because the wrapping and icon methods below read the member.
    state = newState;
    outline->SetActive(state == Unlocked);
    sparkles->SetActive(state == Unlocked);
    giftIcon->Owner().SetActive(state == Unlocked);
    checkmarkIcon->Owner().SetActive(state == Collected);
    timer->Owner().SetActive(state == Pending);
    night->SetActive(state == Locked || state == Pending);
    timerFill->KillTweens();
    // The final value is set at once. Only when the popup opens does PlayIconAnimation start again
    // from 0.
    timerFill->fillAmount = pendingProgress;
    // In the other two states the mystery icon stays as ToggleMysteryIcon last left it.
    if (state == Unlocked || state == Collected) {
        ToggleMysteryIcon(false);
    }
    ShowWrapping();
    ShowOverlay(newState, animation);
    // Has to follow the switching above, as it animates only the signs that are on.
    PlayIconAnimation(animation);
}

void RewardButton::ShowWrapping() {
    wrapping->Owner().SetActive(state != RewardButtonState::Collected);
    if (state == RewardButtonState::Collected) {
        return;
    }
    wrapping->fill = IsAsleep() ? asleepColor : engine::CLEAR;
    if (IsAsleep()) {
        // Clearing the animations and resetting the skeleton takes the wrapping out of whatever
        // pose it was in.
        wrapping->Animations().ClearAll();
        wrapping->GetSkeleton().Reset();
    } else {
        wrapping->Play(state == RewardButtonState::Unlocked ? std::string_view("Call") : Waiting(), true);
    }
}

std::string_view RewardButton::Waiting() const {
    // The literal is made a view on purpose. A bare literal beside a std::string would yield a
    // temporary string, and the returned view would dangle.
    return state == RewardButtonState::Pending ? std::string_view("Tomorrow") : stirring;
}

void RewardButton::Tease() {
    if (state != RewardButtonState::Locked && state != RewardButtonState::Pending) {
        return;
    }
    // A sleeping wrapping has no loop to return to, so an empty animation follows the gesture. The
    // others go back to their waiting loop.
    if (IsAsleep()) {
        wrapping->Play("Tapped");
        wrapping->Animations().QueueEmpty(0, 0);
    } else {
        wrapping->PlayOnce("Tapped", Waiting());
    }
}

void RewardButton::SayGoodNight() {
    if (state == RewardButtonState::Pending) {
        wrapping->Play("GoodNight");
    }
}

// ---- Animations

void RewardButton::PlayIconAnimation(ButtonAnimationType animation) {
    constexpr float GRAPHIC_TIME = 0.25f;
    constexpr float FILL_TIME = 0.45f;
    if (state == RewardButtonState::Collected && animation == ButtonAnimationType::OnRewardUnlock) {
        PopUp(*checkmarkIcon, 0);
    }
    if (animation != ButtonAnimationType::OnPopupShow) {
        return;
    }
    engine::RectTransform& picture = rewardGraphic->GetRect();
    picture.KillTweens();
    picture.SetScale(0);
    // The picture comes at half the delay of the signs, and the timer fills at one and a half
    // times. For index 3 that is 0.25, 0.5 and 0.75.
    picture.TweenScale(1, GRAPHIC_TIME).SetDelay(AnimationDelay() / 2).SetEase(Ease::OutSine);
    for (engine::RectTransform* sign : {&*checkmarkIcon, &*giftIcon, &*timer}) {
        if (sign->Owner().IsSwitchedOn()) {
            PopUp(*sign, AnimationDelay());
        }
    }
    if (state == RewardButtonState::Unlocked) {
        ShakeGift();
    }
    if (state == RewardButtonState::Pending) {
        timerFill->fillAmount = 0;
        timerFill->TweenFill(pendingProgress, FILL_TIME)
            .SetDelay(AnimationDelay() * 1.5f)
            .SetEase(Ease::OutBack);
    }
}

void RewardButton::ShakeGift() {
    constexpr float TIME = 2.5f;
    constexpr engine::Vec3 ROTATION{0, 0, 10};
    constexpr engine::Vec3 PUNCH{0.1f, -0.1f, 0};
    constexpr int VIBRATO = 3;
    // The child is shaken rather than the icon itself, whose scale PopUp is tweening at the same
    // time.
    engine::Transform& gift = giftIcon->Owner().Children().front()->GetTransform();
    gift.KillTweens();
    // The killed loops may have left the gift tilted or stretched, so the new ones start from a
    // neutral pose.
    gift.SetScale(1);
    gift.SetLocalEuler({0, 0, 0});
    engine::ShakeRotation(gift, ROTATION, TIME, VIBRATO).SetLoops(-1);
    engine::PunchScale(gift, PUNCH, TIME, {VIBRATO, 0.3f}).SetLoops(-1);
}

void RewardButton::ShowOverlay(RewardButtonState newState, ButtonAnimationType animation) {
    using enum RewardButtonState;
    overlay->KillTweens();
    // An unlocked card has no overlay at rest, but FadeOverlay switches it on again while it
    // fades.
    overlay->Owner().SetActive(newState != Unlocked);
    overlay->color = newState == Collected ? collectedColor : lockedColor;
    if (newState == Unlocked && animation == ButtonAnimationType::OnPopupShow) {
        FadeOverlay({1, 1, 1, 0}, AnimationDelay() / 2);
    } else if (newState == Collected && animation == ButtonAnimationType::OnRewardUnlock) {
        FadeOverlay(collectedColor, 0);
    }
}

void RewardButton::FadeOverlay(engine::Color to, float delay) {
    constexpr float TIME = 0.5f;
    overlay->Owner().SetActive(true);
    overlay->color = engine::WHITE;
    // The target's alpha decides what remains: a clear colour switches the overlay off at the end,
    // a visible one keeps it.
    overlay->TweenColor(to, TIME).SetDelay(delay).OnComplete(
        this, [this, to] { overlay->Owner().SetActive(to.a > 0); });
}

void RewardButton::OnDisabled() {
    BaseUIButton::OnDisabled();
    // The gift's loops are endless and would otherwise go on while the card is disabled.
    giftIcon->Owner().Children().front()->GetTransform().KillTweens();
}

}  // namespace HubArea
