#pragma once

#include "engine/base/Ref.h"

namespace Varnholt {

class InGameAdUnit;

/// What a network is told when it loads a banner.
struct AdPreferences {
    enum class BannerSizeOptions { Small, Large, Smart };
    enum class BannerPositionOptions { Top, Bottom };

    BannerSizeOptions bannerSize = BannerSizeOptions::Small;
    BannerPositionOptions bannerPosition = BannerPositionOptions::Bottom;
};

/// Where a panel ad lies, in pixels from its usual place.
struct AdOffset {
    int x = 0;
    int y = 0;
};

/// What a single showing may ask for.
struct AdShowParameters {
    engine::Ref<InGameAdUnit> inGameAdUnit;  // the surface that is to show the ad
};

}  // namespace Varnholt
