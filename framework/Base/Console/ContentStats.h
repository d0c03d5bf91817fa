#pragma once

#include "engine/interface/Button.h"
#include "engine/interface/ScrollView.h"
#include "engine/interface/Text.h"

namespace Varnholt {

/// The console's tab "Stats": how many ads this run has shown, and when the next forced one may come. A
/// button makes the pauses short and brings test ads; the next press takes both back.
class ContentStats : public engine::Component {
public:
    FIELDS(ContentStats, engine::Component, textForcedAdsTimeout, textInterstitialShowCounter,
           textInterstitialVideoShowCounter, textRewardedShowCounter, textTotalAdsShownCounter,
           shortenTimersButton, shortenedTimersText, scrollRect)

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnStarted() override;

private:
    void Update() override;
    void SetInterstitialTimer();

    engine::Ref<engine::Text> textForcedAdsTimeout;
    engine::Ref<engine::Text> textInterstitialShowCounter;
    engine::Ref<engine::Text> textInterstitialVideoShowCounter;
    engine::Ref<engine::Text> textRewardedShowCounter;
    engine::Ref<engine::Text> textTotalAdsShownCounter;
    engine::Ref<engine::Button> shortenTimersButton;
    engine::Ref<engine::Text> shortenedTimersText;  // what the button does next
    engine::Ref<engine::ScrollView> scrollRect;

    bool areTimersShortened = false;
};

}  // namespace Varnholt
