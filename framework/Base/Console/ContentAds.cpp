/*
 * Shows how each ad unit is loading and lets a tester play it or switch its service off.
 * ContentAds keeps a single line of text until both the configuration and the ad services are
 * ready, then swaps it for one row per unit. From then on a row reads its shared AdData anew in
 * each Update, so it needs no events from the services. A row's Init has to come before its first
 * Update, which already reads the ad.
 */
#include "framework/Base/Console/ContentAds.h"

#include <algorithm>
#include <utility>

#include "framework/Base/AdServices.h"
#include "framework/Base/Ads/AdService.h"
#include "framework/Base/AppConfig.h"
#include "framework/Base/Console/Console.h"
#include "framework/Base/Console/ConsoleStyle.h"
#include "framework/Base/Console/LastAd.h"
#include "framework/Base/MathUtils.h"
#include "framework/Base/PrivacySettings.h"

namespace Varnholt {

namespace {

const char* YesOrNo(bool flag) {
    return flag ? "True" : "False";
}

// Only an empty unit has a load ahead of it, so a loading or loaded one reads "0.00s". If an empty
// unit may not load any more, "next session" takes the place of the time.
std::string TimeOfNextLoad(const AdData& ad) {
    if (ad.state != AdData::State::Empty) {
        return "0.00s";
    }
    return ad.CanLoadAd() ? MathUtils::ToText(ad.preloadTimeout, 2) + "s" : "next session";
}

// An ad that serves no place in the game still has to say where it was shown.
std::shared_ptr<AdLocation> GenerateDebugAdLocation(std::shared_ptr<AdData> ad) {
    auto location = std::make_shared<AdLocation>();
    location->keyword = AdLocation::KEYWORD_DEBUG_CONSOLE;
    location->ad = std::move(ad);
    return location;
}

// The configuration's state is told first; the ad services are mentioned only once it is loaded.
const char* WhatAdsWaitFor() {
    switch (AppConfig::GetState()) {
        case AppConfig::State::Loading:
            return "Loading AppConfig...";
        case AppConfig::State::Failed:
            return "Failed to load AppConfig.";
        case AppConfig::State::Disabled:
            return "AppConfig is disabled.";
        case AppConfig::State::Loaded:
            break;
    }
    return AdServices::GetState() == AdServices::State::Disabled ? "Ad services are disabled."
                                                                 : "Loading ad services";
}

}  // namespace

void AdServiceData::Init(std::shared_ptr<AdData> newAd) {
    ad = std::move(newAd);
    adStateButton->Clicked.Subscribe(this, &AdServiceData::ShowAd);
    disableButton->Clicked.Subscribe(this, &AdServiceData::ToggleAdService);
    UpdateText();
}

void AdServiceData::Update() {
    UpdateText();
    UpdateAdStateButton();
    UpdateEnableButtonState();
}

void AdServiceData::UpdateText() {
    // A negative maximum means no limit. With a maximum of 5 and 2 attempts made, 3 loads are
    // left; an attempt count below zero is taken as 0 and leaves all 5.
    const bool isLimited = ad->maxAttempts >= 0;
    titleText->SetText(
        fmt::format("{}, type: {}, max load attempts: {}, loads left: {}, next load: {}.",
                    ad->adService->title, ad->type, isLimited ? std::to_string(ad->maxAttempts) : "unlimited",
                    isLimited ? std::to_string(ad->maxAttempts - std::max(ad->attempt, 0)) : "unlimited",
                    TimeOfNextLoad(*ad)));
}

void AdServiceData::UpdateAdStateButton() {
    // The state's number is the index, so the order here has to match AdData::State, and a new
    // state needs its own entry.
    static constexpr std::pair<const char*, engine::Color> LOOKS[] = {
        {"Empty", engine::WHITE}, {"Loading", WARNING_COLOR}, {"Loaded", SUCCESS_COLOR}};
    const auto& [text, color] = LOOKS[static_cast<size_t>(ad->state)];
    adStateButtonText->SetText(text);
    adStateButtonImage->color = color;
}

void AdServiceData::UpdateEnableButtonState() {
    // The caption names what a press will do, not the present state. Whatever is not Enabled gets
    // the red "Enable".
    const bool isOn = ad->adService->GetState() == AdService::State::Enabled;
    disableButtonText->SetText(isOn ? "Disable" : "Enable");
    disableButtonImage->color = isOn ? engine::WHITE : ERROR_COLOR;
}

void AdServiceData::ShowAd() {
    // Its end would count for the film that the game waits for.
    const bool isFree = AdServices::GetState() != AdServices::State::ShowingAd &&
                        ad->adService->GetState() == AdService::State::Enabled;
    // ShowAd stands last in the condition, so it is called only for a loaded ad while nothing else
    // is showing, and the steps below follow only if it returns true.
    if (isFree && ad->state == AdData::State::Loaded && ad->adService->ShowAd(ad)) {
        AdServices::SetActiveService(*ad->adService);
        // The ad holds its location weakly. If there is none to lock, the debug location takes its
        // place.
        const std::shared_ptr<AdLocation> location = ad->adLocation.lock();
        ad->adService->locationShowing = location ? location : GenerateDebugAdLocation(ad);
        if (Console* console = Console::Instance()) {
            console->ShowMenu(false);  // the ad lies below it
        }
    }
}

void AdServiceData::ToggleAdService() {
    ad->adService->SetEnabled(ad->adService->GetState() != AdService::State::Enabled);
}

void ContentAds::OnCreated() {
    enableAdsButton->Clicked.Subscribe(this, [] { AdServices::SetState(AdServices::State::LoadingConfig); });
    PrivacySettings::Changed().Subscribe(this, &ContentAds::UpdateInfo);
}

void ContentAds::OnEnabled() {
    // A height of 1 is the top of the list; its end lies at 0, as ShowsEnd reads it.
    scrollRect->SetNormalizedPosition({0, 1});
}

void ContentAds::OnStarted() {
    loadingAppConfigText = textTemplate->Copy<engine::Text>(scrollPanel.Get());
    UpdateInfo();
}

void ContentAds::Update() {
    lastAdInfoText->SetText(LastAd::Info());
    if (!isWaitingForAppConfig) {
        return;
    }
    if (AppConfig::GetState() == AppConfig::State::Loaded &&
        AdServices::GetState() == AdServices::State::Enabled) {
        // This branch runs once: clearing the flag keeps later updates from adding the rows again
        // or writing to the destroyed text.
        loadingAppConfigText->Owner().Destroy();
        UpdateInfo();
        GenerateAdServicesData();
        isWaitingForAppConfig = false;
    } else {
        loadingAppConfigText->SetText(WhatAdsWaitFor());
    }
}

void ContentAds::UpdateInfo() {
    const PrivacySettings::Facts& facts = PrivacySettings::Current();
    consentAgeInfo->SetText(fmt::format("Age over kids protection limit: {}\nConsent to collect data: {}",
                                        YesOrNo(facts.isAgeOverKidsProtectionLimit),
                                        YesOrNo(facts.hasConsentToCollectData)));
}

void ContentAds::GenerateAdServicesData() {
    for (const std::shared_ptr<AdData>& ad : AdServices::UniqueAds()) {
        rowTemplate->Copy<AdServiceData>(scrollPanel.Get()).Init(ad);
    }
}

}  // namespace Varnholt
