/*
 * Keeps the load state of one ad unit and works out how long to wait before the next try. The
 * setters only note what happened and set the timer; AdServices counts it down and acts when it
 * has run out.
 */
#include "framework/Base/Ads/AdData.h"

#include <algorithm>
#include <utility>

#include "engine/base/Time.h"
#include "framework/Base/Ads/AdService.h"

namespace Varnholt {

void AdData::SetAdService(AdService& service) {
    // Ids, keys, type and place survive. The same adapter again keeps a loaded ad and its count of
    // failures.
    if (adService && adService != service) {  // what another network had ready is not to be had here
        *this = {.adNetworkId = adNetworkId,
                 .key = key,
                 .keyNoComp = keyNoComp,
                 .type = type,
                 .adLocation = adLocation};
    }
    adService = service;
    SetMaxAttempts();
}

void AdData::SetMaxAttempts() {
    // Types that are missing here, such as playables, keep the limit they have, by default none.
    const std::pair<const char*, int> limits[] = {
        {TYPE_INTERSTITIAL, adService->maxInterstitialAttempts},
        {TYPE_INTERSTITIAL_VIDEO, adService->maxInterstitialVideoAttempts},
        {TYPE_VIDEO, adService->maxRewardedVideoAttempts},
        {TYPE_PANEL, adService->maxPanelAttempts},
        {TYPE_BANNER, adService->maxBannerAttempts},
        {TYPE_IN_GAME, adService->maxInGameAttempts},
    };
    for (const auto& [limitedType, limit] : limits) {
        if (type == limitedType) {
            maxAttempts = limit;
        }
    }
}

void AdData::SetStartedLoading() {
    constexpr double LONGEST_LOAD = 10;
    state = State::Loading;
    preloadTimeout = LONGEST_LOAD;
    loadStart = engine::Time::SinceStart();
}

void AdData::SetLoaded() {
    state = State::Loaded;
    // SetEmpty adds 1, so after a success it arrives at 0 and the pause is 0.
    attempt = -1;
    MeasureLoad();
}

void AdData::SetEmpty() {
    ++attempt;
    state = State::Empty;
    preloadTimeout = GetTimeoutLength(attempt);
    MeasureLoad();
}

void AdData::MeasureLoad() {
    loadTime = static_cast<int>((engine::Time::SinceStart() - loadStart) * 1000);
}

int AdData::GetTimeoutLength(int failures) {
    constexpr int FIRST_PAUSE = 3;
    constexpr int MOST_DOUBLINGS = 24;  // more than a year
    // Four failures give 3 << 3, so 24 seconds. The cap keeps the shift from overflowing an int.
    return failures <= 0 ? 0 : FIRST_PAUSE << std::min(failures - 1, MOST_DOUBLINGS);
}

}  // namespace Varnholt
