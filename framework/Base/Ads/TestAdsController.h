#pragma once

#include "engine/interface/Button.h"
#include "engine/interface/Text.h"

namespace Varnholt {

/// What is written on the card that stands for a test ad, and the two ways to close it.
class TestAdsReferences : public engine::Component {
public:
    FIELDS(TestAdsReferences, engine::Component, textAdLocationName, textAdTypeName, completedButton,
           notCompletedButton)

    engine::Ref<engine::Text> textAdLocationName;
    engine::Ref<engine::Text> textAdTypeName;
    engine::Ref<engine::Button> completedButton;
    engine::Ref<engine::Button> notCompletedButton;
};

/// Shows the cards of the test ads. Sits below the framework's root and stays for the whole run.
class TestAdsController : public engine::Component {
public:
    /// The callback is told how the tester closed the card. Without a controller it is broken off at once.
    static void ShowAd(const std::string& adType, const std::string& keyword,
                       engine::Callback<void(bool isCompleted)> whenClosed);
    /// Takes the card away and tells nobody.
    static void RemoveAd();

    FIELDS(TestAdsController, engine::Component, testAdPrefab)

protected:
    void OnCreated() override { instance = this; }

private:
    void CloseAd(bool isCompleted);

    std::string testAdPrefab;  // the card's template, opened when it is wanted

    engine::Ref<engine::Object> card;
    engine::Callback<void(bool)> whenClosed;

    static inline engine::Ref<TestAdsController> instance;
};

}  // namespace Varnholt
