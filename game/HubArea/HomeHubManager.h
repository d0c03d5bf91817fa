#pragma once

#include "game/HubArea/SkinsLoader.h"
#include "game/Shared/Interface/Bars/CurrencyBar.h"
#include "game/Shared/Interface/Battery/Battery.h"
#include "game/Shared/Scenes/SceneHandlerBase.h"
#include "game/Sound/Data/Soundtracks.h"

namespace HubArea {

/// Runs the pets' home, the first area of the hub.
class HomeHubManager : public Shared::SceneHandlerBase {
public:
    FIELDS(HomeHubManager, Shared::SceneHandlerBase, skinsLoader, soundtrackData, battery, coinsBar,
           materialsBar, maxEnergy)

protected:
    void OnCreated() override;

    Shared::Scene SceneType() const override { return Shared::Scene::Home; }
    Shared::ICharSkinsLoader* CharSkinsLoader() override { return skinsLoader.Get(); }
    void OnBundlesLoaded() override;
    void HandleBackButtonClick() override;

private:
    engine::Ref<SkinsLoader> skinsLoader;
    std::shared_ptr<Sound::HubSoundtrackData> soundtrackData;
    engine::Ref<Shared::Battery> battery;
    engine::Ref<Shared::CurrencyBar> coinsBar;
    engine::Ref<Shared::CurrencyBar> materialsBar;
    float maxEnergy = 0;  // how far the area's battery can be charged
};

}  // namespace HubArea
