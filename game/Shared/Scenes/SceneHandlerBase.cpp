#include "game/Shared/Scenes/SceneHandlerBase.h"

#include "framework/Base/AdServices.h"
#include "game/AssetBundles/AssetBundleLoader.h"
#include "game/Shared/LoadingScreen/TransitionController.h"
#include "game/Utils/InputHelper.h"

namespace Shared {

void SceneHandlerBase::OnCreated() {
    sceneLoader.emplace(SceneType(), CharSkinsLoader());
}

void SceneHandlerBase::OnEnabled() {
    subscriptions.Add(Utils::InputHelper::BackButtonClicked(), this, [this] {
        // Who presses again while the scenes change means the scene that is on its way out. During an ad the
        // key means the ad.
        if (!TransitionController::Instance().IsOverlayVisible() &&
            Varnholt::AdServices::GetState() != Varnholt::AdServices::State::ShowingAd) {
            HandleBackButtonClick();
        }
    });
}

void SceneHandlerBase::OnStarted() {
    AssetBundles::AssetBundleLoader::Instance().LoadBundlesForScene(
        {this, &SceneHandlerBase::OnBundlesLoaded});
}

}  // namespace Shared
