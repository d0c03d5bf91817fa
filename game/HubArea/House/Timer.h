#pragma once

#include "engine/base/DateTime.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"

namespace HubArea {

/// The small clock below a capsule: counts down to a date, fills its bar and tells its owner when the time is
/// over. The owner calls UpdateTimer in every frame. Its object is shown while it runs.
class Timer : public engine::Component {
public:
    using Notice = engine::Callback<void()>;

    /// Dates are in UTC. When it is started later, it ends so much later.
    void Init(const engine::DateTime& newStartTime, const engine::DateTime& newEndTime, int newSkippedSeconds,
              Notice newCompleted, bool startTimer);
    void StartTimer();
    /// The text changes twice a second; an instant update changes it at once.
    void UpdateTimer(bool instant = false);

    /// Brings the end nearer. May complete it at once.
    void AddSkippedSeconds(int seconds);
    int SkippedSeconds() const { return skippedSeconds; }

    /// What it costs to skip time: coins, 0 for an ad, nothing while it can't be had.
    void ShowSkipPrice(std::optional<int> price);

    struct TimerProgress {
        std::string text;
        float progress;  // from 0 to 1
    };
    /// As it would be so many seconds later.
    TimerProgress GetTimerProgress(int addedTime = 0) const;

    engine::DateTime StartTime() const { return startTime; }
    engine::DateTime EndTime() const { return endTime; }
    /// Now, with the skipped seconds.
    engine::DateTime CurrentTime() const;
    bool HasCompleted() const { return CurrentTime() >= endTime; }
    bool IsActive() const { return isActive; }

    FIELDS(Timer, engine::Component, timerText, progressFill, adIcon, coinsIcon, coinsText)

private:
    void OnDestroyed() override { completed = {}; }

    float Progress(const engine::DateTime& time) const;

    engine::Ref<engine::Text> timerText;
    engine::Ref<engine::Image> progressFill;
    engine::Ref<engine::Object> adIcon;
    engine::Ref<engine::Object> coinsIcon;
    engine::Ref<engine::Text> coinsText;

    double initTime = 0;  // in game time: what passes while the game is laid aside counts
    engine::DateTime startTime;
    engine::DateTime endTime;
    int skippedSeconds = 0;
    Notice completed;
    bool isActive = false;
    bool timerStarted = false;
    float updateTimer = 0;  // seconds since the text was written
};

}  // namespace HubArea
