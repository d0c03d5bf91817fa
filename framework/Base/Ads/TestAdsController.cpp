/*
 * Puts up a card in place of a test ad and hands the tester's choice to the caller's callback. One
 * card stands at a time: ShowAd removes the one before, whose callback is dropped without a call.
 */
#include "framework/Base/Ads/TestAdsController.h"

#include <utility>

#include "engine/content/Template.h"

namespace Varnholt {

void TestAdsController::ShowAd(const std::string& adType, const std::string& keyword,
                               engine::Callback<void(bool)> whenClosed) {
    if (!instance) {
        // The caller still gets an answer, so it does not wait for a card that cannot come.
        whenClosed(false);
        return;
    }
    RemoveAd();
    auto& card = engine::Assets::Open<engine::Template>(instance->testAdPrefab)
                     ->Copy<TestAdsReferences>(&instance->Owner());
    card.textAdLocationName->SetText(keyword);
    card.textAdTypeName->SetText(adType);
    card.completedButton->Clicked.Subscribe(instance.Get(), [] { instance->CloseAd(true); });
    card.notCompletedButton->Clicked.Subscribe(instance.Get(), [] { instance->CloseAd(false); });
    instance->card = card.Owner();
    instance->whenClosed = std::move(whenClosed);
}

void TestAdsController::CloseAd(bool isCompleted) {
    // Taken out first because RemoveAd() empties whenClosed, and called last so that the callback
    // can put up a new card, which RemoveAd() would otherwise destroy.
    const auto tell = std::exchange(whenClosed, {});
    RemoveAd();
    tell(isCompleted);
}

void TestAdsController::RemoveAd() {
    if (instance && instance->card) {
        instance->card->Destroy();
        instance->card = nullptr;
        instance->whenClosed = {};
    }
}

}  // namespace Varnholt
