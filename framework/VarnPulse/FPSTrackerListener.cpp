/*
 * Frame rates are reported at the moments listed in the "fps" rule's settings. The list is read
 * anew on each call, and trackedCount alone remembers how far the run has come. Before the client
 * is initialized there is no moment.
 */
#include "framework/VarnPulse/FPSTrackerListener.h"

#include <ranges>

#include "framework/Base/MathUtils.h"
#include "framework/Base/VarnPulseListener.h"
#include "framework/VarnPulse/VarnPulseWrapper.h"

namespace Varnholt {

std::optional<int> FPSTrackerListener::NextMoment() const {
    const EventConfig* rule =
        VarnPulseWrapper::IsInitialized() ? VarnPulseWrapper::GetConfigForEvent("fps") : nullptr;
    const std::string moments = rule ? rule->GetString("tracked_on") : "";
    int index = 0;
    for (const auto part : std::views::split(moments, ';')) {
        const auto moment = MathUtils::ParseInt(std::string_view(part.begin(), part.end()));
        // Parts that are no number are not counted: in "60;x;300" with one report made, 300 is
        // next.
        if (moment && index++ == trackedCount) {
            return moment;
        }
    }
    return std::nullopt;
}

void FPSTrackerListener::Track(int secondsSinceStart, int totalFps, int lastMinuteFps) {
    // Throws when no moment is left, so CanSendEvent has to be asked first.
    if (secondsSinceStart >= NextMoment().value()) {
        VarnPulseListener::Instance().TrackFPS(secondsSinceStart, totalFps, lastMinuteFps);
        ++trackedCount;
    }
}

}  // namespace Varnholt
