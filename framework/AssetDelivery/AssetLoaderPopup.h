#pragma once

#include "engine/interface/Button.h"
#include "engine/interface/Image.h"
#include "framework/AssetDelivery/AssetDelivery.h"

namespace Varnholt {

/// Covers the game while a bundle is fetched, and offers another try when that failed. LoadBundle opens it;
/// it closes by itself.
class AssetLoaderPopup : public engine::Component {
public:
    /// Fetches a bundle behind the popup, without one when the bundle is open already. The callback comes
    /// only with a bundle.
    static void LoadBundle(const std::string& name,
                           engine::Callback<void(std::shared_ptr<engine::Bundle> bundle)> whenLoaded);

    FIELDS(AssetLoaderPopup, engine::Component, loadingParent, failedParent, progressBar, tryAgainButton)

protected:
    void OnCreated() override;

private:
    engine::Routine Load();
    void OnAssetBundleLoaded(std::shared_ptr<engine::Bundle> answer);
    void ShowScreen(const engine::Object& screen);

    engine::Ref<engine::Object> loadingParent;  // what is seen while the bundle is on its way
    engine::Ref<engine::Object> failedParent;   // what is seen when it did not come
    engine::Ref<engine::Image> progressBar;
    engine::Ref<engine::Button> tryAgainButton;

    std::string assetBundleName;
    engine::Callback<void(std::shared_ptr<engine::Bundle>)> whenLoaded;
    std::shared_ptr<engine::Bundle> bundle;
    bool isLoading = false;
};

}  // namespace Varnholt
