/*
 * Ties one hub area's scene hooks to the parts that live in it. The parts held by reference or
 * asset are named in FIELDS, while three handlers sit in optionals that stay empty until they are
 * constructed. The area type steers what is specific to an area, and a subclass can move the
 * camera's start through a virtual method. Input passes through one switch here, which decides
 * whether touches reach the hub.
 */
#pragma once

#include "game/Effects/HubAreaEffectManager.h"
#include "game/HubArea/Chars/OccupiableObjectsMediator.h"
#include "game/HubArea/Chars/PombitsManager.h"
#include "game/HubArea/Data/HubDataHolder.h"
#include "game/HubArea/HubObjectsManager.h"
#include "game/HubArea/OfflineEnergyHandler.h"
#include "game/HubArea/Toys/ToysManager.h"
#include "game/HubArea/TradingItemsHandler.h"
#include "game/Shared/Data/MapProgressionLocksData.h"
#include "game/Shared/Interface/Bars/CurrencyBar.h"
#include "game/Shared/Interface/Battery/Battery.h"
#include "game/Shared/Scenes/SceneHandlerBase.h"
#include "game/Sound/Data/Soundtracks.h"
#include "game/Utils/EnumConverter.h"

namespace HubArea {

/// Runs one area of the hub. It owns all parts: builds them when the scene is made, ties them together,
/// brings the world in when the content has arrived, and drives each part in every frame. No part updates
/// itself. In what order, and where a new part goes, tells docs/hub.md.
class HubManagerBase : public Shared::SceneHandlerBase {
public:
    // Names the area type and the assets and scene parts that the manager refers to. The three
    // optionals at the end of the class are absent, because they are built in place and refer to
    // nothing outside.
    FIELDS(HubManagerBase, Shared::SceneHandlerBase, areaType, hubDataHolder, matchScheme, talkBubbleAreaData,
           cameraBoundsData, mapProgressionLocksData, defaultTradingItemsData, balanceTestTradingItemsData,
           worldFade, gameCamera, inputManager, gridSystem, pombitsManager, toysManager, hubObjectsManager,
           fxManager, soundsPack, soundtrackData, battery, coinsBar, materialsBar)

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnDestroyed() override;

    // Worked out from areaType on every call, so the area type has to be set before anybody asks
    // for the scene.
    Shared::Scene SceneType() const override { return Utils::SceneFromHub(areaType); }
    // Goes through pombitsManager without a check, so that reference must be set before the loader
    // is asked for.
    Shared::ICharSkinsLoader* CharSkinsLoader() override { return &pombitsManager->GetSkinsLoader(); }
    void OnBundlesLoaded() override;
    void HandleBackButtonClick() override;

    /// Where along x the camera begins.
    virtual float CameraStartingPosition() const { return 0; }

private:
    void Update() override;

    void InitPombits();
    void UpdateBattery(float amount);
    void ChargeBatteryForAbsence();
    void TryUnlockNextArea();

    // Input begins disabled, so no touch is handled until this has run. Calling it while input is
    // already on changes nothing: a drag in progress goes on.
    void EnableInput() { inputManager->ToggleInput(true); }
    // Also ends a drag in progress, since the input manager cancels it before it switches itself
    // off.
    void DisableInput() { inputManager->ToggleInput(false); }
    void DisableManager() { Owner().SetActive(false); }

    void OpenGiftBox(Toys::GiftBoxBase& box);
    void HandleInteractionBetweenPombits(CharControllerBase& dragged, CharControllerBase& other);

    // Decides more than the scene: InitTutorials() also picks the characters' data and the set of
    // tutorials by it.
    Enums::HubAreaType areaType{};
    engine::AssetRef<HubDataHolder> hubDataHolder;
    engine::AssetRef<MatchSchemeData> matchScheme;
    engine::AssetRef<TalkBubbleData> talkBubbleAreaData;
    engine::AssetRef<HubCameraBoundsData> cameraBoundsData;
    engine::AssetRef<Shared::MapProgressionLocksData> mapProgressionLocksData;
    engine::AssetRef<TradingItemsDataHolder> defaultTradingItemsData;
    std::vector<engine::AssetRef<TradingItemsDataHolder>> balanceTestTradingItemsData;
    engine::Ref<WorldFade> worldFade;
    engine::Ref<CameraMove> gameCamera;
    engine::Ref<InputManager> inputManager;
    engine::Ref<GridSystem> gridSystem;
    engine::Ref<PombitsManager> pombitsManager;
    engine::Ref<Toys::ToysManager> toysManager;
    engine::Ref<HubObjectsManager> hubObjectsManager;
    engine::Ref<Effects::HubAreaEffectManager> fxManager;
    engine::AssetRef<Sound::HubSoundsPackData> soundsPack;
    engine::AssetRef<Sound::HubSoundtrackData> soundtrackData;
    engine::Ref<Shared::Battery> battery;
    engine::Ref<Shared::CurrencyBar> coinsBar;
    engine::Ref<Shared::CurrencyBar> materialsBar;

    // From the creation of the scene on.
    std::optional<OccupiableObjectsMediator> occupiableObjectsMediator;
    // As the optionals are declared after the references, they are destroyed before them.
    std::optional<TradingItemsHandler> tradingItemsHandler;
    std::optional<OfflineEnergyHandler> offlineEnergyHandler;
};

}  // namespace HubArea
