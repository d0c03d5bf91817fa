#pragma once

#include <memory>

#include "engine/content/Template.h"
#include "engine/interface/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/ScrollView.h"
#include "engine/interface/Text.h"
#include "framework/Base/Ads/AdData.h"

namespace Varnholt {

/// One ad unit in the tab "Ads": how loading goes, and buttons to show it and to switch its network off.
class AdServiceData : public engine::Component {
public:
    void Init(std::shared_ptr<AdData> newAd);

    FIELDS(AdServiceData, engine::Component, titleText, adStateButton, adStateButtonText, adStateButtonImage,
           disableButton, disableButtonText, disableButtonImage)

private:
    void Update() override;
    void UpdateText();
    void UpdateAdStateButton();
    void UpdateEnableButtonState();

    void ShowAd();
    void ToggleAdService();

    engine::Ref<engine::Text> titleText;
    engine::Ref<engine::Button> adStateButton;  // shows a loaded ad
    engine::Ref<engine::Text> adStateButtonText;
    engine::Ref<engine::Image> adStateButtonImage;
    engine::Ref<engine::Button> disableButton;  // and enables again
    engine::Ref<engine::Text> disableButtonText;
    engine::Ref<engine::Image> disableButtonImage;

    std::shared_ptr<AdData> ad;
};

/// The console's tab "Ads": all ad units, listed as soon as the ads are ready, what the player has agreed to,
/// and how the last ad ended.
class ContentAds : public engine::Component {
public:
    FIELDS(ContentAds, engine::Component, rowTemplate, textTemplate, scrollPanel, scrollRect, lastAdInfoText,
           consentAgeInfo, enableAdsButton)

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnStarted() override;

private:
    void Update() override;
    void UpdateInfo();
    void GenerateAdServicesData();

    engine::AssetRef<engine::Template> rowTemplate;   // an AdServiceData
    engine::AssetRef<engine::Template> textTemplate;  // a Text
    engine::Ref<engine::Object> scrollPanel;          // holds the rows
    engine::Ref<engine::ScrollView> scrollRect;
    engine::Ref<engine::Text> lastAdInfoText;
    engine::Ref<engine::Text> consentAgeInfo;
    engine::Ref<engine::Button> enableAdsButton;  // lets the ads begin anew

    engine::Ref<engine::Text> loadingAppConfigText;  // says what the rows wait for
    bool isWaitingForAppConfig = true;
};

}  // namespace Varnholt
