#pragma once

#include <stdexcept>

#include "framework/Base/AdServices.h"

namespace Playthrough {

/// A network with one rewarded ad after another. Each lasts until the script ends it.
class AdStandIn : public Varnholt::AdService {
public:
    bool HasAd(const std::string& keyword) const override {
        return keyword == Varnholt::AdLocation::KEYWORD_WATCH_AD_BUTTON;
    }
    void ShowAd(const std::string&) override {}

    void End(bool isCompleted) {
        if (!isShowingAd) {
            throw std::runtime_error("there is no ad to end");
        }
        isAdCompleted = isCompleted;
        isShowingAd = false;
    }
};

}  // namespace Playthrough
