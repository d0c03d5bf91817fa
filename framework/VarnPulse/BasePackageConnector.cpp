#include "framework/VarnPulse/BasePackageConnector.h"

#include <ranges>

#include "framework/Base/AdServices.h"
#include "framework/Base/Ads/AnalyticsHelper.h"
#include "framework/Base/Console/DebugConsole.h"
#include "framework/Base/MathUtils.h"
#include "framework/VarnPulse/DefaultEvents.h"
#include "framework/VarnPulse/VarnPulseWrapper.h"

namespace Varnholt {

void BasePackageConnector::TrackConfigLoaded(const std::string& source, int loadMilliseconds) {
    DefaultEvents::TrackConfigLoaded(source, loadMilliseconds);
}

void BasePackageConnector::TrackCustomEvent(const std::string& eventName, const std::string& category,
                                            const std::string& action, const std::string& label,
                                            std::optional<double> value,
                                            engine::Callback<void(int)> whenSent) {
    DefaultEvents::TrackCustomEvent(eventName, category, action, label, value,
                                    {engine::FOREVER, [whenSent = std::move(whenSent)](SendResult result) {
                                         whenSent(static_cast<int>(result));
                                     }});
}

void BasePackageConnector::TrackFPS(int seconds, int totalFps, int lastMinuteFps) {
    DefaultEvents::TrackFPS(seconds, totalFps, lastMinuteFps);
}

void BasePackageConnector::TrackLocationFPS(const std::string& source, int fps) {
    DefaultEvents::TrackLocationFPS(source, fps);
}

void BasePackageConnector::TrackPageView(const std::string& label, std::optional<int> timeSpent) {
    DefaultEvents::TrackPageView(label, timeSpent);
}

void BasePackageConnector::TrackAdLoaded(int loadMilliseconds, bool isSuccess, const std::string& failReason,
                                         int attempt, const std::string& network, const std::string& format) {
    DefaultEvents::TrackAdLoaded(loadMilliseconds, isSuccess, failReason, attempt, network, format);
}

void BasePackageConnector::TrackInstall(const InstallTrackerData& install) {
    DefaultEvents::TrackInstall(install);
}

void BasePackageConnector::TrackAdFinished(const std::string& network, const std::string& source,
                                           const std::string& format, const std::string& location) {
    DefaultEvents::TrackAdFinished(network, source, format, location);
}

void BasePackageConnector::TrackAdClick(const std::string& network, const std::string& source,
                                        const std::string& format, const std::string& location) {
    DefaultEvents::TrackAdClick(network, source, format, location);
}

void BasePackageConnector::TrackAdMisconfiguration(const std::string& keyword,
                                                   const std::vector<AppConfigAd>& ads) {
    DefaultEvents::TrackAdMisconfiguration(keyword, ads);
}

std::optional<int> FPSTrackerListener::NextMoment() const {
    const EventConfig* rule =
        VarnPulseWrapper::IsInitialized() ? VarnPulseWrapper::GetConfigForEvent(DefaultEvents::FPS) : nullptr;
    const std::string moments = rule ? rule->GetString("tracked_on") : "";
    int index = 0;
    for (const auto part : std::views::split(moments, ';')) {
        const auto moment = MathUtils::ParseInt(std::string_view(part.begin(), part.end()));
        if (moment && index++ == trackedCount) {
            return moment;
        }
    }
    return std::nullopt;
}

bool FPSTrackerListener::CanSendEvent() const {
    return NextMoment().has_value();
}

void FPSTrackerListener::Track(int secondsSinceStart, int totalFps, int lastMinuteFps) {
    if (secondsSinceStart >= NextMoment().value()) {
        DefaultEvents::TrackFPS(secondsSinceStart, totalFps, lastMinuteFps);
        ++trackedCount;
    }
}

namespace {

class VarnPulseAdTracker : public AdTracker {
public:
    Trackers GetTracker() const override { return VarnPulse; }

    void TrackAdImpressionEvent(const std::string& network, const std::string& adType,
                                const std::string& count, const std::string& keyword,
                                const ImpressionData* impression) override {
        DefaultEvents::TrackAdImpression(network, adType, AdServices::Shown().total, count, keyword,
                                         impression);
    }
    void TrackAdRevenueEvent(const std::string& network, const std::string& adType, const std::string& count,
                             const std::string& keyword, const ImpressionData& impression) override {
        DefaultEvents::TrackAdRevenue(network, adType, AdServices::Shown().total, count, keyword, impression);
    }
};

}  // namespace

void RegisterVarnPulse() {
    static BasePackageConnector connector;
    static FPSTrackerListener frameRates;
    static VarnPulseAdTracker ads;
    VarnPulseListener::SetImplementation(connector);
    FPSTrackerController::SetFpsTracker(frameRates);
    AnalyticsHelper::AddTracker(ads);
    DebugConsole::AddTab("VarnPulse", "templates/console/VarnPulseTab");
}

}  // namespace Varnholt
