#pragma once

#include "engine/effects/ParticleSystem.h"
#include "game/DressUp/BackgroundManager.h"
#include "game/DressUp/CharacterController.h"
#include "game/DressUp/Interface/UIManager.h"
#include "game/DressUp/SkinsLoader.h"
#include "game/Shared/Scenes/SceneHandlerBase.h"
#include "game/Sound/Data/Soundtracks.h"

namespace DressUp {

/// Runs the dress-up room, where the player dresses the pet that was dropped on the wardrobe. Every tap on a
/// cloth puts it on, takes it off or buys it. What was bought is saved at once, what is worn when the room is
/// left or the game goes to the background.
class DressUpManager : public Shared::SceneHandlerBase {
public:
    FIELDS(DressUpManager, Shared::SceneHandlerBase, skinsLoader, clothCategoryRelationsData,
           clothPricingData, characterController, scenesSoundtrackData, uiManager, backgroundController,
           effectsSoundsPackData, cameraController, completeFX)

protected:
    void OnCreated() override;
    void OnEnabled() override;

    Shared::Scene SceneType() const override { return Shared::Scene::DressUp; }
    Shared::ICharSkinsLoader* CharSkinsLoader() override { return skinsLoader.Get(); }
    void OnBundlesLoaded() override;
    void HandleBackButtonClick() override;

private:
    void Initialize();
    void StartActivity();

    void HandleClothButtonClickEvent(ClothButton& button);
    void BuyCloth(ClothButton& button);
    void EquipCloth(const ClothData& cloth);
    void RemoveAllCharacterClothes();
    /// Also shows where those clothes go that the pet wears no more.
    void UpdateClothButtons();

    void LoadHubScene();
    void LoadClawGame();
    /// Only once, however often the player asks.
    void Leave(Shared::Scene scene);
    engine::Routine StartLoadingScene(Shared::Scene scene);
    /// What suits the cloth that was put on last.
    std::string FindFarewell() const;
    void UnloadAssetsAndSaveData();

    engine::Ref<SkinsLoader> skinsLoader;
    engine::AssetRef<SkinManagement::ClothCategoryRelationsData> clothCategoryRelationsData;
    engine::AssetRef<ClothPricingData> clothPricingData;
    engine::Ref<CharacterController> characterController;
    engine::OrderedMap<Enums::HubAreaType, engine::AssetRef<Sound::HubSoundtrackData>> scenesSoundtrackData;
    engine::Ref<UIManager> uiManager;
    engine::Ref<BackgroundManager> backgroundController;
    engine::AssetRef<Sound::EffectSoundsPackData> effectsSoundsPackData;
    engine::Ref<CameraController> cameraController;
    engine::Ref<engine::ParticleSystem> completeFX;  // when the player leaves

    EquipedClothes shownClothes;  // what the pet wore at the last update of the shelf
    engine::RoutineHandle leaving;
};

}  // namespace DressUp
