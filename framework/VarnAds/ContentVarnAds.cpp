/*
 * Connects the widgets of a console tab with the static calls of VarnAds and writes the answers
 * back into its texts. OnCreated does the wiring and fills the texts for the first time; later,
 * clicks and ticks drive the tab, while Update refreshes the colours of the cached-ad buttons.
 * Toggles and cached-ad buttons are tied to the two tables below by index alone, so the lists in
 * the content must keep the order of the tables.
 */
#include "framework/VarnAds/ContentVarnAds.h"

#include <array>

#include "engine/base/Strings.h"
#include "engine/interface/Image.h"
#include "framework/Base/AdServices.h"
#include "framework/Base/Ads/AdService.h"
#include "framework/Base/AppConfig.h"
#include "framework/Base/Console/ConsoleStyle.h"
#include "framework/VarnAds/VarnAds.h"

namespace Varnholt {

namespace {

const struct {
    const char* method;  // of the library
    bool AppConfigSettings::*isEnabled;
} CAPPINGS[] = {
    {"setCampaignCappingState", &AppConfigSettings::varnAdsCappingCampaignCappingEnabled},
    {"setCreativeCappingState", &AppConfigSettings::varnAdsCappingCreativeCappingEnabled},
    {"setGameCappingState", &AppConfigSettings::varnAdsCappingGameCappingEnabled},
};

const std::array<std::string, 4> CACHED_TYPES = {AdData::TYPE_INTERSTITIAL, AdData::TYPE_INTERSTITIAL_VIDEO,
                                                 AdData::TYPE_VIDEO, AdData::TYPE_PLAYABLE};

bool IsVideo(const std::string& adType) {
    return adType == AdData::TYPE_VIDEO || adType == AdData::TYPE_INTERSTITIAL_VIDEO;
}

}  // namespace

void ContentVarnAds::OnCreated() {
    // at() throws when the content lists fewer toggles than the table has rows. The tick is set
    // before the handler is attached, so this handler doesn't send the configured value back to
    // the library.
    for (size_t i = 0; i < std::size(CAPPINGS); ++i) {
        cappingToggles.at(i)->SetTicked(AppConfig::Settings().*CAPPINGS[i].isEnabled);
        cappingToggles.at(i)->Changed.Subscribe(
            this, [i](bool isEnabled) { VarnAds::Set(CAPPINGS[i].method, isEnabled); });
    }
    for (size_t i = 0; i < CACHED_TYPES.size(); ++i) {
        // This goes past AdServices, so unless an ad of the same store is showing there,
        // VarnAdsWrapper tracks the opening but completes no ad.
        cachedAdButtons.at(i)->Clicked.Subscribe(this, [i] { VarnAds::ShowCached(CACHED_TYPES[i]); });
    }

    addFilterButton->Clicked.Subscribe(this, [this] {
        if (ValidateInput(*inputAdFilter, "Successfully added filter.", "Ad Filter cannot be empty.")) {
            VarnAds::AddFilter(inputAdFilter->Content());
        }
        // Before Init the change and this question wait in the same line, in this order, so the
        // list that appears later already reflects the change.
        ShowFilters();
    });
    removeFilterButton->Clicked.Subscribe(this, [this] {
        if (ValidateInput(*inputAdFilter, "Successfully removed filter.", "Ad Filter cannot be empty.")) {
            VarnAds::RemoveFilter(inputAdFilter->Content());
        }
        ShowFilters();
    });
    setTargetCampaignButton->Clicked.Subscribe(this, [this] {
        if (ValidateInput(*inputTargetCampaign, "Successfully set the target campaign.",
                          "Ad Campaign cannot be empty.")) {
            VarnAds::SetTargetAdCampaign(inputTargetCampaign->Content());
        }
        ShowTargetCampaign();
    });
    clearTargetCampaignButton->Clicked.Subscribe(this, [this] {
        VarnAds::SetTargetAdCampaign("");
        TellSuccess("Cleared target ad campaign.");
        ShowTargetCampaign();
    });
    ShowTargetCampaign();
    ShowFilters();
}

void ContentVarnAds::Update() {
    if (AdServices::IsInitialized()) {
        UpdateCachedButtonsState();
    }
}

void ContentVarnAds::UpdateCachedButtonsState() {
    for (const auto& ad : AdServices::UniqueAds()) {
        // An ad may have no service, so that is checked before its serviceId is read.
        if (!ad->adService || ad->adService->serviceId != SERVICE_VARNADS) {
            continue;
        }
        // An ad of TYPE_VIDEO matches indices 1 and 2, so both video buttons take its colour.
        // Where several ads match one button, the last in UniqueAds decides.
        for (size_t i = 0; i < CACHED_TYPES.size(); ++i) {
            // Both kinds of video come from one store.
            if (ad->type == CACHED_TYPES[i] || (IsVideo(ad->type) && IsVideo(CACHED_TYPES[i]))) {
                cachedAdButtons.at(i)->Get<engine::Image>()->color =
                    ad->isCached ? SUCCESS_COLOR : engine::WHITE;
            }
        }
    }
}

bool ContentVarnAds::ValidateInput(const engine::TextField& field, const std::string& success,
                                   const std::string& failure) {
    // Trimming serves the check alone: a field with nothing but spaces is refused, while the
    // callers pass on the content as it was typed.
    if (engine::Trim(field.Content()).empty()) {
        actionMessage->color = ERROR_COLOR;
        actionMessage->SetText(failure);
        return false;
    }
    TellSuccess(success);
    return true;
}

void ContentVarnAds::TellSuccess(const std::string& text) {
    actionMessage->color = SUCCESS_COLOR;
    actionMessage->SetText(text);
}

void ContentVarnAds::ShowFilters() {
    // The answer replaces the whole text, so an empty list clears it. With a library in the build,
    // the answer comes only once Init has run; until then the old text stays.
    VarnAds::GetFilters({this, [this](const std::vector<std::string>& filters) {
                             std::string text;
                             for (const std::string& each : filters) {
                                 text += each + "\n";
                             }
                             adFiltersListText->SetText(text);
                         }});
}

void ContentVarnAds::ShowTargetCampaign() {
    VarnAds::GetTargetAdCampaign(
        {this, [this](const std::string& campaign) { targetCampaignText->SetText(campaign); }});
}

}  // namespace Varnholt
