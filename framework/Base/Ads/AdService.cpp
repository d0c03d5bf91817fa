/*
 * Holds what the network adapters share: the state of a showing, the load results of their units
 * and the reporting of events. A showing runs from ShowAd, which resets the record of it, through
 * the adapter setting ShowingAd, to AdCompleted, which sets the state back and raises AdEnded.
 * Update ends one by the same path when its time runs out, while StopShowing ends it without the
 * event. Notices about units are matched by key and type in ForEachAd, and TrackEvent divides
 * events among the counters, the analytics and the telemetry.
 */
#include "framework/Base/Ads/AdService.h"

#include <algorithm>
#include <utility>

#include "engine/base/Time.h"
#include "framework/Base/AdServices.h"
#include "framework/Base/Ads/AnalyticsHelper.h"
#include "framework/Base/Ads/InGameAdUnit.h"
#include "framework/Base/AppConfig.h"
#include "framework/Base/PrivacySettings.h"
#include "framework/Base/VarnPulseListener.h"

namespace Varnholt {

AdService::AdService(int serviceId) : serviceId(serviceId) {
    // The handlers are virtual, so an adapter hears of in-game units just by overriding them.
    AdServices::InGameAdUnitAdded().Subscribe(this, &AdService::OnAddInGameAdUnit);
    AdServices::InGameAdUnitRemoved().Subscribe(this, &AdService::OnRemoveInGameAdUnit);
}

void AdService::SetEnabled(bool isEnabled) {
    // Broken off before the state is overwritten, while an adapter's own StopShowing can still see
    // that an ad is on.
    if (state == State::ShowingAd) {
        StopShowing();
    }
    state = isEnabled ? State::Enabled : State::Disabled;
}

void AdService::SetData(const AppConfigAdNetwork& network) {
    const AppConfigAdNetworkSettings& settings = network.settings;
    title = network.title;
    maxInterstitialAttempts = settings.maxInterstitialAttempts;
    maxInterstitialVideoAttempts = settings.maxInterstitialVideoAttempts;
    maxRewardedVideoAttempts = settings.maxRewardedVideoAttempts;
    maxPanelAttempts = settings.maxPanelAttempts;
    maxBannerAttempts = settings.maxBannerAttempts;
    maxInGameAttempts = settings.maxInGameAttempts;
    isInTestMode = settings.testMode > 0;
}

void AdService::Update() {
    if (state == State::ShowingAd) {
        // After 5 seconds of running frames without an end notice the showing is closed, and
        // counted as watched.
        secondsUntilOver -= engine::Time::CappedDelta();
        if (secondsUntilOver <= 0) {
            AdCompleted(true);
        }
    }
}

bool AdService::ShowAd(const std::shared_ptr<AdData>& ad) {
    constexpr float LONGEST_SILENCE = 5;
    // Set anew each time: with what was left of an earlier showing, Update could end this one too
    // soon.
    secondsUntilOver = LONGEST_SILENCE;
    showStart = engine::Time::SinceStart();
    adShowing = ad;
    // Empty if the place is gone by now. Otherwise this keeps it alive, even if the places are
    // read again during the showing.
    locationShowing = ad->adLocation.lock();
    hasAdStarted = false;
    isAdCompleted = false;
    return true;
}

bool AdService::ShowInGameAd(const std::shared_ptr<AdData>& ad, const AdShowParameters&) {
    ShowAd(ad);
    return true;
}

void AdService::StopShowing() {
    if (state == State::ShowingAd) {
        // Once the state is no longer ShowingAd, a late AdCompleted returns at once, so AdEnded is
        // not raised for an ad that was broken off.
        state = State::Enabled;
    }
}

template <class Change>
void AdService::ForEachAd(const std::optional<std::string>& key, const std::string& type,
                          Change change) const {
    for (const std::shared_ptr<AdData>& each : ads) {
        if ((!key || each->key == *key) && each->type == type) {
            change(*each);
        }
    }
}

void AdService::SetAdLoaded(const std::optional<std::string>& key, const std::string& type) {
    ForEachAd(key, type, [](AdData& ad) { ad.SetLoaded(); });
}

void AdService::SetAdCached(const std::optional<std::string>& key, const std::string& type) {
    ForEachAd(key, type, [](AdData& ad) { ad.SetCached(); });
}

void AdService::SetAdEmpty(const std::optional<std::string>& key, const std::string& type) {
    ForEachAd(key, type, [](AdData& ad) { ad.SetEmpty(); });
}

std::optional<AdData::State> AdService::GetAdState(const std::optional<std::string>& key,
                                                   const std::string& type) const {
    std::optional<AdData::State> found;
    // The first match decides, since value_or keeps a state once it is found.
    ForEachAd(key, type, [&](const AdData& ad) { found = found.value_or(ad.state); });
    return found;
}

bool AdService::IsShowing(const std::string& adType) const {
    // adShowing stays set after the ad has ended, so the state has to be asked too.
    return state == State::ShowingAd && adShowing && adShowing->type == adType;
}

bool AdService::EndShowing(const std::string& adType, bool isCompleted) {
    const bool isOn = IsShowing(adType);
    if (isOn) {
        AdCompleted(isCompleted);
    }
    return isOn;
}

bool AdService::AreAll(const std::string& adType, AdData::State adState) const {
    // Also true when there are no units of this type.
    return std::ranges::none_of(ads, [&](const std::shared_ptr<AdData>& each) {
        return each->type == adType && each->state != adState;
    });
}

const std::string& AdService::KeyForPlayer(const std::string& key, const std::string& keyNoComp) {
    // The result refers to one of the arguments, so it must not be kept longer than they live.
    return PrivacySettings::Current().isAgeOverKidsProtectionLimit ? keyNoComp : key;
}

void AdService::StartLoad(const std::shared_ptr<AdData>& ad) {
    // One unit is kept for each type, so a second load of the same type takes the place of the
    // first in reports made by type.
    lastLoads[ad->type] = ad;
    ad->SetStartedLoading();
}

void AdService::ReportLoad(const AdData& ad, const std::string& failReason) const {
    // Success is read from the unit's state, so the state has to be updated before the report is
    // made.
    VarnPulseListener::Instance().TrackAdLoaded(ad.loadTime, ad.state == AdData::State::Loaded, failReason,
                                                ad.attempt, title, ad.type);
}

void AdService::ReportLoad(const std::string& adType, const std::string& failReason) const {
    if (const auto ad = lastLoads.find(adType); ad != lastLoads.end()) {
        ReportLoad(*ad->second, failReason);
    }
}

void AdService::AdCompleted(bool isCompleted) {
    if (state != State::ShowingAd) {
        return;
    }
    const double secondsShown = engine::Time::SinceStart() - showStart;
    // With a reward time of 15, an ad closed after 16 seconds counts even if the network says
    // false; at exactly 15 the network's word stands.
    isAdCompleted = isCompleted || secondsShown > AppConfig::Settings().adRewardTime;
    // Changed before the event is raised, so that listeners find the network free and a repeated
    // notice ends at the check above.
    state = State::Enabled;
    if (!title.empty() && adShowing && !adShowing->type.empty()) {
        AdServices::AdEnded().Raise(title, adShowing->type, isAdCompleted);
    }
}

void AdService::TrackEvent(const std::string& event, const AdLocation* location, const std::string& adType,
                           const ImpressionData* impression, bool isForThirdParties) {
    const bool isUnwanted = event == EVENT_REQUEST && !AppConfig::Settings().adRequestsTrackerEnabled;
    if (isUnwanted || event.empty() || adType.empty() || title.empty()) {
        return;
    }
    if (event == EVENT_SHOW) {
        AdServices::CountShownAd(adType);
        // Has to come before TrackAdImpressions, which reads this counter, so that the number
        // includes the present ad: after 4 earlier ones it reports 5.
        AnalyticsHelper::IncreaseAdImpressionCounter();
    }
    if (isForThirdParties) {
        AnalyticsHelper::TrackAdImpressions(title, event, location, adType, impression);
    }
    if (event == EVENT_REVENUE) {
        AnalyticsHelper::TrackAdRevenueEvents(title, location, adType, impression);
    }
    const std::string source = impression ? impression->adSource : "";
    const std::string keyword = location ? location->keyword : "";
    if (event == EVENT_CLICK) {
        VarnPulseListener::Instance().TrackAdClick(title, source, adType, keyword);
    } else if (event == EVENT_FINISHED) {
        VarnPulseListener::Instance().TrackAdFinished(title, source, adType, keyword);
    }
}

std::optional<double> AdService::TryGetImpressionRate(const std::string& adType) const {
    if (!adImpressionRate) {
        return std::nullopt;
    }
    const AppConfigAdImpressionRate& rate = *adImpressionRate;
    const std::pair<const char*, double> rates[] = {
        {AdData::TYPE_INTERSTITIAL, rate.interstitial},
        {AdData::TYPE_INTERSTITIAL_VIDEO, rate.interstitialVideo},
        {AdData::TYPE_STATIC, rate.static_},
        {AdData::TYPE_VIDEO, rate.video},
        {AdData::TYPE_BANNER, rate.banner},
        {AdData::TYPE_MORE_APPS, rate.moreApps},
        {AdData::TYPE_PANEL, rate.panel},
        {AdData::TYPE_PLAYABLE, rate.playable},
    };
    for (const auto& [ratedType, value] : rates) {
        if (adType == ratedType) {
            return value;
        }
    }
    // A type that is not in the table has no rate, which is different from a configured rate of 0.
    return std::nullopt;
}

std::optional<ImpressionData> AdService::EstimateImpression(const std::string& platform,
                                                            const std::string& adType) const {
    const std::optional<double> rate = TryGetImpressionRate(adType);
    if (!rate) {
        return std::nullopt;
    }
    ImpressionData impression;
    impression.adPlatform = platform;
    impression.adFormat = adType;
    impression.currency = "USD";
    // Taken over as it stands: a rate of 0.02 makes this one impression worth 0.02 USD.
    impression.value = *rate;
    return impression;
}

}  // namespace Varnholt
