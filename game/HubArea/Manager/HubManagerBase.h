#pragma once

#include "game/Effects/HubAreaEffectManager.h"
#include "game/HubArea/Chars/OccupiableObjectsMediator.h"
#include "game/HubArea/Chars/PombitsManager.h"
#include "game/HubArea/Data/HubDataHolder.h"
#include "game/HubArea/Data/MatchSchemeData.h"
#include "game/HubArea/Energy/OfflineEnergyHandler.h"
#include "game/HubArea/House/HouseController.h"
#include "game/HubArea/Sequences/SequenceManager.h"
#include "game/HubArea/Toys/HubObjectsManager.h"
#include "game/HubArea/Toys/ToysManager.h"
#include "game/HubArea/Trade/DailyRewardsHandler.h"
#include "game/HubArea/Trade/TradingItemsHandler.h"
#include "game/HubArea/Tutorials/TutorialHub.h"
#include "game/HubArea/UI/UIManager.h"
#include "game/Shared/Data/MapProgressionLocksData.h"
#include "game/Shared/Scenes/SceneHandlerBase.h"
#include "game/SkinManagement/DressUp/ClothCategoryRelationsData.h"
#include "game/SkinManagement/DressUp/ClothData.h"
#include "game/Sound/Data/Soundtracks.h"
#include "game/Utils/EnumConverter.h"

namespace HubArea {

/// Runs one area of the hub. It owns all parts: builds them when the scene is made, ties them together,
/// brings the world in when the content has arrived, and drives each part in every frame. No part updates
/// itself. In what order, and where a new part goes, tells docs/hub.md.
class HubManagerBase : public Shared::SceneHandlerBase {
public:
    FIELDS(HubManagerBase, Shared::SceneHandlerBase, areaType, hubDataHolder, matchScheme, foodItemsData,
           talkBubbleAreaData, cameraBoundsData, mapProgressionLocksData, clothCategoryRelationsData,
           initialClothesData, dailyRewardsData, defaultTradingItemsData, balanceTestTradingItemsData,
           worldFade, gameCamera, inputManager, uiManager, gridSystem, pombitsManager, toysManager,
           hubObjectsManager, house, clawManager, decorationsManager, sequenceManager, fxManager, soundsPack,
           soundtrackData, tutorialsData, hint)

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnDestroyed() override;

    Shared::Scene SceneType() const override { return Utils::SceneFromHub(areaType); }
    Shared::ICharSkinsLoader* CharSkinsLoader() override { return &pombitsManager->GetSkinsLoader(); }
    void OnBundlesLoaded() override;
    void HandleBackButtonClick() override;

    /// Where along x the camera begins.
    virtual float CameraStartingPosition() const { return 0; }

private:
    void Update() override;
    void LateUpdate() override { toysManager->LateUpdateManually(); }

    void InitPombits();
    std::array<EnergyUpdateHandler*, 3> EnergyMakers() const;
    void TellPetsWhoIsDragged();
    /// Who comes back from the claw machine finds hungry pets at the table.
    engine::Routine FillFeedingStation();
    void ChargeBatteryForAbsence();
    void TryUnlockNextArea();
    /// What the last pet of this area opens; none when that is open already.
    engine::AssetRef<engine::Texture> FindLockKeySprite() const;

    void LoadClawGame() { GetSceneLoader().LoadScene(Shared::Scene::ClawMinigame, false); }
    void LoadMap();

    void EnableInput() { inputManager->ToggleInput(true); }
    void DisableInput() { inputManager->ToggleInput(false); }
    /// The way to another scene begins.
    void Close();
    /// The loading screen covers everything.
    void DisableManager();
    void OnPaused(bool isPaused);

    // ---- What the player does, in HubManagerInteractions.cpp

    void HatchCharCapsule(CapsuleController& capsule);
    void OfferToSkipTime(CapsuleController& capsule);
    void SkipCharCapsuleTimer(int seconds);
    void HatchClothCapsule(House::ClothingCapsuleController& capsule);
    void PlayCapsuleTapEffect(const TouchableObjectBase& capsule, bool hasAdvanced);
    void UnlockCapsuleSpot(House::CapsuleSpot& spot);
    /// For what costs too many.
    void OfferMaterials(ForSale& thing, const DearThing& wish);
    void TryOpenGiftBox(Toys::GiftBox& box);
    void TryGiveInitialClothes(Enums::ToyType toy);
    /// Who taps food in the inventory is shown where it is eaten.
    void TryShowFeedingStationHint(SortedItem item);
    /// Nobody takes a seat by itself while the player is in the shop.
    void ToggleAutoSeating(Shared::UIElement popup, bool isOn);
    void TryOpenInventory();
    void TryOpenShop(InteractableWorldObject& vendingMachine);
    void DisableInputAndLoadDressUp(const Utils::CharacterMetadata& pet, engine::Vec3 wardrobe);
    void HandleInteractionBetweenPombits(CharControllerBase& dragged, CharControllerBase& other);
    void HandleMergeSequence(MergeResult result);
    void ProcessClawButtonClickActions(bool isGameReady);

    void UpdateMergeProgressUI();
    struct Touchable {
        bool vendingMachine = false;
        bool house = false;
    };
    void UpdateHubWorldObjectsState(Touchable touchable);
    /// Whether there is anything left that costs materials.
    bool CheckIfAnyHubItemsAreAvailable();
    /// After the player has paid with materials.
    void UpdateHubObjectsPriceTag();
    bool HasCompletedHatchTutorial() const;

    // ---- Sequences and presents of the day, in HubManagerSequences.cpp

    void InitSequences();
    void ListenToSequences();

    engine::Routine BeginGiftSequences();
    void TryPlayClawGiftSequence(ClawRewards::RewardContainerType container);
    void TryPlayShopBagSequence();
    /// What was brought has arrived, or there was nothing. Goes on with what still waits.
    void GoOnAfterGifts();
    engine::Routine EndGiftSequences();

    /// Whether the player has seen enough of the hub to be offered more.
    bool HasFinishedOnboardingTutorial() const;
    bool IsDailyRewardPending() const;
    void UpdateHouseDailyRewardHint();
    bool TryOpenDailyRewardsPopup();
    void HandleUnlockedDailyReward(bool hasPressedCloseButton);
    engine::Routine BeginLessonsAfterDailyRewards();

    /// False when there is nothing to celebrate.
    bool TryPlayPartySequence();
    void OnPartySequenceComplete();

    void StartPombitsCelebrationInArea(CelebrationArea& area, bool isUIHidden);
    void EndPombitsCelebrationInArea(CelebrationArea& area, Sequences::GivenBack given);

    // ---- Tutorials, in HubManagerTutorials.cpp

    void InitTutorials();
    void TellTutorials();

    void UpdateToyTutorial(float chargedEnergy);
    /// An empty battery: the player learns how to charge it, or is offered energy.
    void ShowHowToGetEnergy();
    void TryShowToyUseHint();

    Enums::HubAreaType areaType{};
    engine::AssetRef<HubDataHolder> hubDataHolder;
    engine::AssetRef<MatchSchemeData> matchScheme;
    engine::AssetRef<TalkBubbleData> talkBubbleAreaData;
    engine::AssetRef<HubCameraBoundsData> cameraBoundsData;
    engine::AssetRef<Shared::MapProgressionLocksData> mapProgressionLocksData;
    engine::AssetRef<SkinManagement::ClothCategoryRelationsData> clothCategoryRelationsData;
    engine::AssetRef<SkinManagement::ClothesList> initialClothesData;
    engine::AssetRef<DailyRewardsDataHolder> dailyRewardsData;
    engine::AssetRef<TradingItemsDataHolder> defaultTradingItemsData;
    std::vector<engine::AssetRef<TradingItemsDataHolder>> balanceTestTradingItemsData;
    engine::AssetRef<FoodItemsData> foodItemsData;
    engine::Ref<WorldFade> worldFade;
    engine::Ref<CameraMove> gameCamera;
    engine::Ref<InputManager> inputManager;
    engine::Ref<UIManager> uiManager;
    engine::Ref<GridSystem> gridSystem;
    engine::Ref<PombitsManager> pombitsManager;
    engine::Ref<Toys::ToysManager> toysManager;
    engine::Ref<HubObjectsManager> hubObjectsManager;
    engine::Ref<House::HouseController> house;
    engine::Ref<ClawController> clawManager;
    engine::Ref<Decorations::HubDecorationsManager> decorationsManager;
    engine::Ref<Sequences::SequenceManager> sequenceManager;
    engine::Ref<Effects::HubAreaEffectManager> fxManager;
    engine::AssetRef<Sound::HubSoundsPackData> soundsPack;
    engine::AssetRef<Sound::HubSoundtrackData> soundtrackData;
    engine::AssetRef<HubTutorialsData> tutorialsData;
    engine::Ref<Hint> hint;

    // From the creation of the scene on.
    std::optional<OccupiableObjectsMediator> occupiableObjectsMediator;
    std::optional<DailyRewardsHandler> dailyRewardsHandler;
    std::optional<TradingItemsHandler> tradingItemsHandler;
    std::optional<OfflineEnergyHandler> offlineEnergyHandler;
    std::optional<TutorialHub> tutorialHub;
    std::optional<HubTutorialsManager> tutorialsManager;
    bool isOpen = false;                            // from the arrival of the content until it closes
    bool hasCompletedInitialGiftSequence = false;   // of this visit
    engine::RoutineHandle endOfGifts;               // while the player's hands are full
    engine::Ref<CapsuleController> skippedCapsule;  // whose time was last offered to be skipped
};

}  // namespace HubArea
