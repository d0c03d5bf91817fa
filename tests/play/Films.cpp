#include "tests/play/Films.h"

#include <gtest/gtest.h>

#include <array>

#include "engine/app/Screen.h"
#include "engine/base/Random.h"
#include "engine/input/Touches.h"
#include "engine/interface/Canvas.h"
#include "engine/objects/World.h"
#include "engine/sound/Sound.h"
#include "framework/Base/AdServices.h"
#include "framework/Base/Ads/AdService.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Shared/LoadingScreen/TransitionController.h"

namespace tests {

using engine::Random::Below;
using engine::Random::Between;
using Playthrough::Driver;
using Shared::UIElement;
namespace AdServices = Varnholt::AdServices;

namespace {

// Seconds, at a safe distance from the 10 that earn the reward and the 60 after which nobody waits any more.
constexpr float FOR_LONG = 12;
constexpr float FOR_EVER = 70;

Belongings CountAll() {
    const auto& hub = SavedData::SavedDataManager::Instance().HubData();
    return CountBelongings() + Belongings{{"Energy", hub.energy.AccumulatedEnergy()}};
}

bool IsHeard() {
    constexpr float HARDLY = 0.0001f;
    return std::ranges::any_of(engine::Sound::LastFrame(),
                               [](float each) { return std::abs(each) > HARDLY; });
}

bool IsSeen() {
    const engine::Object* overlay = Driver::Find("AdOverlay");
    return !Driver::Find("TestAd") && !(overlay && overlay->IsActive()) &&
           !Shared::TransitionController::Instance().IsOverlayVisible();
}

float ChooseLength() {
    const int mood = Below(10);
    return mood == 0 ? FOR_EVER : mood < 3 ? FOR_LONG : Between(0.2f, 3);
}

}  // namespace

void SwitchOnTestAds(Driver& driver) {
    for (int i = 0; i < 2; ++i) {  // a tester takes it back and begins again
        AdServices::ShortenTimers();
        AdServices::SetupTestAds();
        AdServices::SetState(AdServices::State::LoadingConfig);
        driver.Run(0.1f);
    }
    AdServices::ShortenTimers();
}

Films::Films(Driver& driver) : driver(driver) {
    AdServices::StateChanged().Subscribe(this, [this](auto) {
        beforeReward = CountAll();
        energyReward = popups ? popups->FindAdPopupReward(UIElement::EnergyAdPopup).value_or(0) : 0;
    });
}

void Films::FollowPopups() {
    auto* present = engine::World::Instance().SceneRoot().GetInChildren<Shared::PopupsManagerBase>();
    if (present && popups != present) {
        popups = present;
        popups->AdRewardObtained.Subscribe(this, [this](UIElement popup, bool) { OnReward(popup); });
    }
}

void Films::OnReward(UIElement popup) {
    ++rewards;
    const Belongings now = CountAll();
    const std::map<UIElement, std::string> goods{{UIElement::CoinsAdPopup, "Coin"},
                                                 {UIElement::MaterialAdPopup, "Material"},
                                                 {UIElement::EnergyAdPopup, "Energy"},
                                                 {UIElement::PowerUpAdPopup, "PowerUp"}};
    if (const auto found = goods.find(popup); found != goods.end()) {
        const auto offers = engine::Assets::Open<Shared::AdPopupDataHolder>("data/ui/AdPopups");
        const bool isEnergy = popup == UIElement::EnergyAdPopup;
        const int amount = isEnergy ? energyReward : offers->popups.At(popup).rewardAmount;
        const Belongings reward{{found->second, amount}};
        EXPECT_EQ(now, beforeReward + reward);
    }
}

bool Films::TryPress(const engine::Object* button) {
    const bool isThere =
        button && button->IsActive() && engine::Screen::SafeArea().Contains(engine::ScreenCentre(*button));
    if (isThere) {
        driver.Press(engine::ScreenCentre(*button));
        driver.Release();
    }
    return isThere;
}

void Films::SeekOffer() {
    for (const auto* each : engine::World::Instance().SceneRoot().GetAllInChildren<Shared::AdPopupBase>()) {
        if (TryPress(Driver::Find(each->Owner().Name() + "/watch"))) {
            return;
        }
    }
    constexpr std::array WAYS{"CoinsBar", "MaterialsBar", "ShopButton", "PowerUpAdButton", "ClawButton"};
    TryPress(Driver::Find(WAYS.at(static_cast<size_t>(Below(WAYS.size())))));
}

void Films::WatchAny() {
    FollowPopups();
    if (AdServices::GetState() != AdServices::State::ShowingAd) {
        return;
    }
    engine::Touches::CancelAll();
    const std::string type = AdServices::UniqueAds().front()->adService->adShowing->type;
    const float length = ChooseLength();
    const bool isCompleted = Below(2) == 0;
    driver.Run(length / 2);
    engine::BackPressed().Raise();
    EXPECT_FALSE(IsHeard());
    driver.Run(length / 2);
    if (length < FOR_EVER) {
        driver.EndAd(isCompleted);
    }
    const bool isReward = type == Varnholt::AdData::TYPE_VIDEO;
    watched += isReward && length < FOR_EVER && (isCompleted || length >= FOR_LONG);
    EXPECT_EQ(rewards, watched) << type << " for " << length << " s, " << isCompleted;
    driver.WaitFor(
        "the game after an ad", [] { return IsSeen() && IsHeard(); }, 20);
}

}  // namespace tests
