#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/skeleton/SkeletonGraphic.h"

namespace HubArea {

/// The clock that tells when the trading boxes are filled anew. It sleeps while that is far off, flashes and
/// can't keep still when it is near, and rings when there is something new.
class TradingResetNotification : public engine::Component {
public:
    void Ring() { clock->PlayAnew("Rings", "Idle"); }
    void Show();
    void Hide() { Owner().SetActive(false); }
    /// The progress is the share of the time that has passed.
    void SetTime(double secondsLeft, float progress);

    FIELDS(TradingResetNotification, engine::Component, panel, progressFill, timerText, clock)

private:
    void PlayWarningAnimation();

    engine::Ref<engine::Image> panel;
    engine::Ref<engine::Image> progressFill;
    engine::Ref<engine::Text> timerText;
    engine::Ref<engine::SkeletonGraphic> clock;

    int shownSeconds = -1;
};

}  // namespace HubArea
