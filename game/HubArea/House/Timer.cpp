/*
 * Counts down between two UTC dates, with skipped seconds added to the present. Init stores the
 * dates and hides the clock, StartTimer shows it, and UpdateTimer fills the bar until the end date
 * is reached.
 */
#include "game/HubArea/House/Timer.h"

#include "engine/base/Time.h"

namespace HubArea {

void Timer::Init(const engine::DateTime& newStartTime, const engine::DateTime& newEndTime,
                 int newSkippedSeconds, Notice newCompleted, bool startTimer) {
    initTime = engine::Time::Now();
    startTime = newStartTime;
    endTime = newEndTime;
    skippedSeconds = newSkippedSeconds;
    completed = std::move(newCompleted);
    timerStarted = false;
    isActive = false;
    Owner().SetActive(false);
    ShowSkipPrice(std::nullopt);
    if (startTimer) {
        StartTimer();
    }
}

// The wait since Init moves both dates, so the length stays the same: Init at 10.0 and a start at
// 14.7 move them by 4 whole seconds. timerStarted keeps a second call from moving them again.
void Timer::StartTimer() {
    const double waited = std::floor(engine::Time::Now() - initTime);
    if (waited > 0 && !timerStarted) {
        startTime = startTime.AddSeconds(waited);
        endTime = endTime.AddSeconds(waited);
    }
    timerStarted = true;
    isActive = true;
    Owner().SetActive(true);
    UpdateTimer(true);
}

void Timer::UpdateTimer(bool instant) {
    if (!isActive) {
        return;
    }
    if (HasCompleted()) {
        // Cleared before the notice, so that it comes once and may itself start the timer anew.
        isActive = false;
        Owner().SetActive(false);
        return completed();
    }
    progressFill->fillAmount = Progress(CurrentTime());

    constexpr float TEXT_INTERVAL = 0.5f;
    updateTimer += engine::Time::Delta();
    if (instant || updateTimer >= TEXT_INTERVAL) {
        updateTimer = 0;
        timerText->SetText(GetTimerProgress().text);
    }
}

void Timer::AddSkippedSeconds(int seconds) {
    skippedSeconds += seconds;
    UpdateTimer(true);
}

void Timer::ShowSkipPrice(std::optional<int> price) {
    // An empty price equals neither 0 nor anything above it, so both icons vanish.
    adIcon->SetActive(price == 0);
    coinsIcon->SetActive(price > 0);
    coinsText->SetText(std::to_string(price.value_or(0)));
}

Timer::TimerProgress Timer::GetTimerProgress(int addedTime) const {
    const engine::DateTime time = CurrentTime().AddSeconds(addedTime);
    const int secondsLeft = std::max(0, static_cast<int>(engine::SecondsBetween(time, endTime)));
    return {fmt::format("{:02}:{:02}", secondsLeft / 60 % 60, secondsLeft % 60), Progress(time)};
}

float Timer::Progress(const engine::DateTime& time) const {
    const double length = engine::SecondsBetween(startTime, endTime);
    // Without a length the bar counts as full, which also avoids dividing by zero.
    return length > 0 ? engine::Clamp01(static_cast<float>(engine::SecondsBetween(startTime, time) / length))
                      : 1;
}

engine::DateTime Timer::CurrentTime() const {
    return engine::Time::UtcNow().AddSeconds(skippedSeconds);
}

}  // namespace HubArea
