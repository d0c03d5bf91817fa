/*
 * Plays an ad network with timers and cards. LoadAd queues an ad, and Update counts it down and
 * reports it; ShowAd only marks a card as due, and Update opens it once the place is known. The
 * tester's choice comes back through AdCompleted, while StopShowing drops the card without one.
 */
#include "framework/Base/Ads/TestAdsWrapper.h"

#include <algorithm>

#include "engine/base/Time.h"
#include "framework/Base/AdServices.h"
#include "framework/Base/Ads/TestAdsController.h"

namespace Varnholt {

namespace {

// Those that a card stands for.
bool HasCard(const std::string& type) {
    return type == AdData::TYPE_INTERSTITIAL || type == AdData::TYPE_INTERSTITIAL_VIDEO ||
           type == AdData::TYPE_VIDEO;
}

}  // namespace

void TestAdsWrapper::Init() {
    state = State::Enabled;
}

void TestAdsWrapper::Update() {
    for (Load& each : loads) {
        each.secondsLeft -= engine::Time::CappedDelta();
    }
    // 0 counts as done: two deltas of 0.25 take 0.5 to 0.25 and then to 0, and the load finishes
    // in that frame.
    const auto done =
        std::ranges::stable_partition(loads, [](const Load& each) { return each.secondsLeft > 0; });
    // Copied out and erased before the reports, since a LoadAd called from one adds to loads and
    // would invalidate the range.
    const std::vector<Load> finished(done.begin(), done.end());
    loads.erase(done.begin(), done.end());
    for (const Load& each : finished) {
        FinishLoad(*each.ad);
    }
    if (isCardDue) {
        TryShowCard();
    }
}

void TestAdsWrapper::FinishLoad(const AdData& ad) {
    SetAdLoaded(std::nullopt, ad.type);
    ReportLoad(ad);
}

bool TestAdsWrapper::LoadAd(const std::shared_ptr<AdData>& ad, const AdPreferences&) {
    constexpr float LOAD_TIME = 0.5f;
    if (ad->state != AdData::State::Empty) {
        return false;
    }
    ad->SetStartedLoading();
    if (!HasCard(ad->type) && ad->type != AdData::TYPE_PANEL) {
        return false;
    }
    loads.push_back({ad, LOAD_TIME});
    return true;
}

bool TestAdsWrapper::ShowAd(const std::shared_ptr<AdData>& ad) {
    AdService::ShowAd(ad);
    if (!HasCard(ad->type)) {
        return ad->type == AdData::TYPE_PANEL;  // for which nothing is drawn
    }
    state = State::ShowingAd;
    isCardDue = true;
    triesCounter = 0;
    ad->SetEmpty();
    AdServices::CountShownAd(ad->type);
    return true;
}

void TestAdsWrapper::TryShowCard() {
    constexpr int TRIES_LIMIT = 5;
    // The place may not be set yet when the ad is started. Calls 1 to 5 see the counter at 0 to 4
    // and wait; call 6 sees 5 and opens a card that says undefined. Once the place is set, the
    // counter no longer matters.
    if (!locationShowing && triesCounter++ < TRIES_LIMIT) {
        return;
    }
    // Cleared first, as ShowAd calls AdCompleted at once when there is no controller.
    isCardDue = false;
    const std::string unknown = "undefined";
    TestAdsController::ShowAd(locationShowing ? adShowing->type : unknown,
                              locationShowing ? locationShowing->keyword : unknown,
                              {this, &TestAdsWrapper::AdCompleted});
}

void TestAdsWrapper::StopShowing() {
    // A card that is still waiting must not open after the stop.
    isCardDue = false;
    TestAdsController::RemoveAd();
    AdService::StopShowing();
}

}  // namespace Varnholt
