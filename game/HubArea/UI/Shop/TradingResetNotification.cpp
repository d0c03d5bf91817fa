/*
 * Runs the clock that counts down to the next offers. SetTime may be called in every frame: it
 * writes the text only when the whole second changes, and starts a mood only when that one isn't
 * playing. Close to the end it also makes the panel flash.
 */
#include "game/HubArea/UI/Shop/TradingResetNotification.h"

namespace HubArea {

void TradingResetNotification::Show() {
    constexpr float TIME = 0.45f;
    Owner().SetActive(true);
    GetTransform().KillTweens();
    GetTransform().SetScale(0);
    GetTransform().TweenScale(1, TIME).SetEase(engine::Ease::OutBack);
}

void TradingResetNotification::SetTime(double secondsLeft, float progress) {
    constexpr float AWAKE_PROGRESS = 0.6f;
    constexpr float WARNING_PROGRESS = 0.95f;
    constexpr int LONGEST = 99 * 60 + 59;  // it is more after the clock was set back
    // The limits keep the text at two digits on each side: 125.8 becomes 125 and reads 02:05, and
    // 7000 reads 99:59.
    const int seconds = std::clamp(static_cast<int>(secondsLeft), 0, LONGEST);
    // The field starts at -1, which the clamp can't yield, so the first call writes the text.
    if (std::exchange(shownSeconds, seconds) != seconds) {
        timerText->SetText(fmt::format("<mspace=0.6em>{:02}:{:02}", seconds / 60, seconds % 60));
    }
    progressFill->fillAmount = progress;
    const std::string_view mood = progress >= WARNING_PROGRESS ? "Soon"
                                  : progress >= AWAKE_PROGRESS ? "Idle"
                                                               : "Later";
    // Ringing is left to finish before a mood takes over.
    if (!clock->IsPlaying("Rings") && !clock->IsPlaying(mood)) {
        clock->Play(mood, true);
    }
    if (progress >= WARNING_PROGRESS) {
        PlayWarningAnimation();
    }
}

void TradingResetNotification::PlayWarningAnimation() {
    constexpr engine::Color WARNING_COLOR{1, 0.55f, 0.5f, 1};
    constexpr float TIME = 0.35f;
    // One flash lasts 0.7 s, there and back. Calls in between are ignored, or the colour would
    // start over in each frame.
    if (!panel->IsTweening()) {
        panel->color = engine::WHITE;
        panel->TweenColor(WARNING_COLOR, TIME).SetLoops(2, engine::Loop::Yoyo);
    }
}

}  // namespace HubArea
