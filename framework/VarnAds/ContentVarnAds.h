#pragma once

#include <string>
#include <vector>

#include "engine/interface/TextField.h"
#include "framework/Base/Console/TickBox.h"

namespace Varnholt {

/// The console's tab "VarnAds", in builds with the studio's house-ad library: testers choose which ads it
/// brings, lift its limits, and show what it keeps, past the core of the ads.
class ContentVarnAds : public engine::Component {
public:
    FIELDS(ContentVarnAds, engine::Component, cappingToggles, cachedAdButtons, inputAdFilter, addFilterButton,
           removeFilterButton, adFiltersListText, inputTargetCampaign, setTargetCampaignButton,
           clearTargetCampaignButton, targetCampaignText, actionMessage)

protected:
    void OnCreated() override;

private:
    void Update() override;
    void UpdateCachedButtonsState();
    /// Tells whether anything was typed.
    bool ValidateInput(const engine::TextField& field, const std::string& success,
                       const std::string& failure);
    void TellSuccess(const std::string& text);
    void ShowFilters();
    void ShowTargetCampaign();

    std::vector<engine::Ref<TickBox>> cappingToggles;  // by campaign, creative and game
    std::vector<engine::Ref<engine::Button>>
        cachedAdButtons;  // interstitial, its video, rewarded video, playable
    engine::Ref<engine::TextField> inputAdFilter;
    engine::Ref<engine::Button> addFilterButton;
    engine::Ref<engine::Button> removeFilterButton;
    engine::Ref<engine::Text> adFiltersListText;
    engine::Ref<engine::TextField> inputTargetCampaign;
    engine::Ref<engine::Button> setTargetCampaignButton;
    engine::Ref<engine::Button> clearTargetCampaignButton;
    engine::Ref<engine::Text> targetCampaignText;
    engine::Ref<engine::Text> actionMessage;  // how the last action went
};

}  // namespace Varnholt
