#pragma once

#include "engine/skeleton/SkeletonGraphic.h"
#include "game/Enums/EnumsFwd.h"
#include "game/HubArea/House/Timer.h"
#include "game/Shared/Interface/Popups/AdPopupBase.h"

namespace HubArea {

/// Offers to skip a part of a capsule's hatching, and shows what that changes. Its title stands in the
/// content.
class SkipTimePopup : public Shared::AdPopupBase {
public:
    /// Before it opens.
    void SetUp(Enums::PombitType kind, const Timer::TimerProgress& now,
               const Timer::TimerProgress& afterSkip);

    void SetTitleText(const std::string&) override {}

    FIELDS(SkipTimePopup, Shared::AdPopupBase, preSkipTimerText, postSkipTimerText, preSkipTimerProgress,
           postSkipTimerProgress, preSkipGraphic, postSkipGraphic)

private:
    engine::Ref<engine::Text> preSkipTimerText;
    engine::Ref<engine::Text> postSkipTimerText;
    engine::Ref<engine::Image> preSkipTimerProgress;
    engine::Ref<engine::Image> postSkipTimerProgress;
    engine::Ref<engine::SkeletonGraphic> preSkipGraphic;
    engine::Ref<engine::SkeletonGraphic> postSkipGraphic;
};

}  // namespace HubArea
