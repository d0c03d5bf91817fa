#pragma once

#include "engine/interface/Text.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "game/HubArea/UI/DailyRewards/RewardButtonData.h"
#include "game/Shared/Interface/Buttons/BaseUIButton.h"

namespace HubArea {

enum class RewardButtonState { Locked, Pending, Unlocked, Collected };

/// How a change of a button is shown: not at all, one button after the other while the popup opens, or at
/// once because the reward was just taken.
enum class ButtonAnimationType { None, OnPopupShow, OnRewardUnlock };

/// One day of the daily rewards: what it brings, and the present in which that comes. Whoever lives in there
/// answers a tap that comes too early.
class RewardButton : public Shared::BaseUIButton {
public:
    void Init(const RewardButtonData& newData);
    const RewardButtonData& Data() const { return data; }

    RewardButtonState State() const { return state; }
    void SetState(RewardButtonState newState, ButtonAnimationType animation);

    /// How near the day is, from 0 to 1. For a pending one, before its state is set.
    void SetPendingRewardProgress(float progress) { pendingProgress = progress; }
    /// In place of what it brings.
    void ToggleMysteryIcon(bool isOn) {
        mysteryIcon->SetActive(isOn);
        rewardGraphic->Owner().SetActive(!isOn);
    }
    /// Nothing shall distract from the one that can be taken. Before its state is set.
    void KeepStill(bool isOn) { isKeepingStill = isOn; }

    engine::SkeletonGraphic& Wrapping() const { return *wrapping; }
    const std::string& Giving() const { return giving; }
    /// For a tap that comes too early. It promises, and tells nothing.
    void Tease();
    /// The next one to come does so when the player leaves.
    void SayGoodNight();

    FIELDS(RewardButton, Shared::BaseUIButton, wrapping, stirring, giving, rewardGraphic, title, outline,
           sparkles, overlay, night, mysteryIcon, checkmarkIcon, giftIcon, timer, timerFill, collectedColor,
           lockedColor, asleepColor)

protected:
    void OnDisabled() override;

private:
    void ShowWrapping();
    /// The present of tomorrow peeps out; the others only stir.
    std::string_view Waiting() const;
    bool IsAsleep() const { return state == RewardButtonState::Locked && isKeepingStill; }
    void ShowOverlay(RewardButtonState newState, ButtonAnimationType animation);
    void FadeOverlay(engine::Color to, float delay);
    void PlayIconAnimation(ButtonAnimationType animation);
    void ShakeGift();
    /// The buttons are animated one after the other.
    float AnimationDelay() const;

    engine::Ref<engine::SkeletonGraphic> wrapping;
    std::string stirring;  // what the wrapping does until its day has come
    std::string giving;    // its scene when it is taken
    engine::Ref<Shared::ItemGraphic> rewardGraphic;
    engine::Ref<engine::Text> title;
    engine::Ref<engine::Object> outline;
    engine::Ref<engine::Object> sparkles;
    engine::Ref<engine::Image> overlay;  // lies over the whole card
    engine::Ref<engine::Object> night;   // until its day has come
    engine::Ref<engine::Object> mysteryIcon;
    engine::Ref<engine::RectTransform> checkmarkIcon;
    engine::Ref<engine::RectTransform> giftIcon;  // says that the reward can be taken; an image is its child
    engine::Ref<engine::RectTransform> timer;
    engine::Ref<engine::Image> timerFill;
    engine::Color collectedColor;
    engine::Color lockedColor;
    engine::Color asleepColor;  // covers the wrapping while it keeps still

    RewardButtonData data;
    RewardButtonState state{};
    float pendingProgress = 0;
    bool isKeepingStill = false;
};

}  // namespace HubArea
