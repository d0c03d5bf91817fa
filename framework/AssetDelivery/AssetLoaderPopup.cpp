/*
 * Shows a loading screen while AssetDelivery fetches a bundle, then hands the bundle over and
 * closes, or shows a failure screen. LoadBundle makes the popup and starts the Load routine, which
 * polls the progress each frame until the callback has cleared isLoading. The button on the
 * failure screen runs the same routine again.
 */
#include "framework/AssetDelivery/AssetLoaderPopup.h"

#include "engine/base/Time.h"
#include "engine/content/Template.h"
#include "framework/Base/VarnLogger.h"

namespace Varnholt {

namespace {

constexpr const char* TEMPLATE = "resources/Varnholt/AssetDeliveryLoaderPopup";
constexpr float SHORTEST_TIME = 1;  // so that it is seen at all, in seconds

}  // namespace

void AssetLoaderPopup::LoadBundle(const std::string& name,
                                  engine::Callback<void(std::shared_ptr<engine::Bundle>)> whenLoaded) {
    VarnLogger::Log("AssetLoaderPopup::LoadBundle");
    if (AssetDelivery::Loaded(name)) {
        AssetDelivery::GetAssetBundle(name, std::move(whenLoaded));
        return;
    }
    auto& popup = engine::Assets::Open<engine::Template>(TEMPLATE)->Copy<AssetLoaderPopup>();
    popup.assetBundleName = name;
    popup.whenLoaded = std::move(whenLoaded);
    popup.StartRoutine(popup.Load());
}

void AssetLoaderPopup::OnCreated() {
    // Another try really fetches anew, since AssetDelivery forgets a bundle that failed.
    tryAgainButton->Clicked.Subscribe(this, [this] { StartRoutine(Load()); });
}

engine::Routine AssetLoaderPopup::Load() {
    ShowScreen(*loadingParent);
    // Must come before the request: an open bundle is answered within the call, and setting the
    // flag afterwards would leave the loop waiting for good.
    isLoading = true;
    AssetDelivery::GetAssetBundle(assetBundleName, {this, &AssetLoaderPopup::OnAssetBundleLoaded});
    // Ends when the answer is there and the shortest time is over: an answer after 0.2 seconds is
    // held until 1, one after 3 seconds ends it at 3.
    for (const double end = engine::Time::Now() + SHORTEST_TIME; isLoading || engine::Time::Now() < end;) {
        progressBar->fillAmount = AssetDelivery::GetDownloadProgress(assetBundleName);
        co_yield engine::NextFrame;
    }
    if (bundle) {
        whenLoaded(bundle);
        Owner().Destroy();
    } else {
        ShowScreen(*failedParent);
    }
}

void AssetLoaderPopup::OnAssetBundleLoaded(std::shared_ptr<engine::Bundle> answer) {
    bundle = std::move(answer);
    isLoading = false;
}

void AssetLoaderPopup::ShowScreen(const engine::Object& screen) {
    loadingParent->SetActive(&screen == loadingParent.Get());
    failedParent->SetActive(&screen == failedParent.Get());
}

}  // namespace Varnholt
