#pragma once

#include "game/Effects/HubAreaEffectManager.h"
#include "game/HubArea/Chars/OccupiableObjectsMediator.h"
#include "game/HubArea/Chars/PombitsManager.h"
#include "game/HubArea/Data/HubDataHolder.h"
#include "game/HubArea/Data/MatchSchemeData.h"
#include "game/HubArea/Energy/OfflineEnergyHandler.h"
#include "game/HubArea/House/HouseController.h"
#include "game/HubArea/Manager/ClothShow.h"
#include "game/HubArea/Manager/HouseVisit.h"
#include "game/HubArea/Manager/HouseWarming.h"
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

    /// What is new is celebrated so much later, when there is something to watch before.
    void UpdateMergeProgressUI(float delay = 0);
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
    /// Whether the player has seen enough of the hub to be offered more.
    bool HasFinishedOnboardingTutorial() const;
    bool IsDailyRewardPending() const;
    void UpdateHouseDailyRewardHint();
    /// Whether the presents open by themselves, as soon as the player has a moment.
    bool IsDailyRewardDue() const;
    bool TryOpenDailyRewardsPopup();
    void HandleUnlockedDailyReward(bool hasPressedCloseButton);
    engine::Routine BeginLessonsAfterDailyRewards();

    // ---- What the player does, in HubManagerInteractions.cpp

    void HatchCharCapsule(CapsuleController& capsule);
    std::optional<int> FindPriceOfSkippingTime();
    void StirSleeper(CapsuleController& capsule);
    void OfferToSkipTime(CapsuleController& capsule);
    void SkipCharCapsuleTimer(int seconds);
    void HatchClothCapsule(House::ClothingCapsuleController& capsule);
    void BeginCelebration();
    /// Nobody looks out of the feeding station just where something new is given a name.
    void MakeRoomForTitle();
    /// For so many seconds no lesson leads the view away from something new.
    void LetAdmire(float seconds);
    void PlayCapsuleTapEffect(const TouchableObjectBase& capsule, bool hasAdvanced);
    void UnlockCapsuleSpot(House::CapsuleSpot& spot);
    /// For what costs too many. The thing is remembered until the player says no, or has enough.
    void OfferMaterials(ForSale& thing, const DearThing& wish);
    void TurnDownMaterials();
    /// What the player has just got materials for is all that matters for some seconds.
    engine::Routine LetWantedCall();
    void OnCapsuleSlotUnlocked(House::CapsuleSpot& spot);
    void OnHouseGrows(engine::Vec3 piece);
    void OnGiftBoxPaid(Toys::GiftBox& box);
    void TryOpenGiftBox(Toys::GiftBox& box);
    /// A pet shows what it is for, and there is time to look.
    void InviteToNewestToy();
    void WatchNewestToy();
    void TryGiveInitialClothes(Enums::ToyType toy);
    /// Who taps food in the inventory is shown where it is eaten.
    void TryShowFeedingStationHint(const InventoryItem& item);
    /// Nobody takes a seat by itself while the player is in the shop.
    void ToggleAutoSeating(Shared::UIElement popup, bool isOn);
    /// His things grow out of the chest, where there is one.
    void TryOpenInventory(std::optional<engine::Vec3> chest = {});
    void TryOpenShop(InteractableWorldObject& vendingMachine);
    void DisableInputAndLoadDressUp(const Utils::CharacterMetadata& pet, engine::Vec3 wardrobe);
    void HandleInteractionBetweenPombits(CharControllerBase& dragged, CharControllerBase& other);
    void HandleMergeSequence(MergeResult result);
    /// For kinds that are known: for a moment, or until the next pet has been dropped.
    engine::Routine LeanTowards(engine::Vec3 newPet);
    /// Closely, for as long as there is something to see; then a finger ends it.
    engine::Routine LookAtBirth();
    /// When all have cheered, and the player has a moment, the room comes to life by itself: the new pet, if
    /// it can, and others go on playing.
    engine::Routine LetPlayOn(engine::Ref<CharControllerBase> newPet, float delay);
    /// The one of the kind and form that was reached last.
    CharControllerBase* FindNewPet() const;
    /// Until its celebration ends. While that shows it in the light, it isn't on the floor as well.
    void LookAtNewPet(float timeUntilSeen);
    /// Nobody shall have to look for the new pet when its celebration is over.
    void HoldFamilyAt(engine::Vec3 place);
    void LookAtAllAgain();
    /// When its celebration is over: it may have gone for a walk meanwhile.
    void WelcomeNewPet();
    void ProcessClawButtonClickActions(bool isGameReady);

    // ---- Sequences, in HubManagerSequences.cpp

    void InitSequences();
    void ListenToSequences();

    /// When it smells of treats, or the grand prize is in it, the pets around it can't wait.
    void AwaitGift(ClawRewards::RewardContainerType container);
    /// They are beside themselves when it opens, and of many treats some rain on them.
    void EnjoyGift(ClawRewards::RewardContainerType container);
    void LetFeelAtGift(std::string_view emotion, float delay);
    /// Whoever comes later joins in.
    engine::Routine FeelAtGift(std::string_view emotion, float delay);
    engine::Routine BeginGiftSequences();
    void TryPlayClawGiftSequence(ClawRewards::RewardContainerType container);
    void TryPlayShopBagSequence();
    /// What was brought has arrived, or there was nothing. Goes on with what still waits.
    void GoOnAfterGifts();
    engine::Routine EndGiftSequences();
    /// Tells each new day once: which one of the week it is.
    std::optional<int> TakeNewMorning();
    bool IsPlayerBusy();
    /// The shop has just opened. Its machine lives where nobody would look, so first it visits the player.
    engine::Routine ShowShopArrival();
    /// The view goes along with somebody, and comes back unless it has been moved meanwhile.
    engine::Routine SeeHome(engine::Vec3 place);

    /// False when there is nothing to celebrate.
    bool TryPlayPartySequence();
    /// The one that the player has missed, because he left or the game ended.
    bool TryPlayOwedParty();
    void OnPartySequenceComplete();

    void StartPombitsCelebrationInArea(CelebrationArea& area, bool isUIHidden);
    void EndPombitsCelebrationInArea(CelebrationArea& area, Sequences::GivenBack given);

    // ---- Tutorials, in HubManagerTutorials.cpp

    void InitTutorials();
    void TellTutorials();

    void UpdateToyTutorial(float chargedEnergy);
    /// An empty battery: the player learns how to charge it, or is offered energy.
    void ShowHowToGetEnergy();
    /// From the claw to the toy that the player looks at: that one could fill it.
    void SendBoltToToy();
    void TryShowToyUseHint();
    void MoveToyUseHint(Toys::ToyBase& emptied);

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
    std::optional<ClothShow> clothShow;
    std::optional<HouseVisit> houseVisit;
    std::optional<HouseWarming> houseWarming;
    bool isOpen = false;                            // from the arrival of the content until it closes
    bool hasCompletedInitialGiftSequence = false;   // of this visit
    engine::RoutineHandle endOfGifts;               // while friends greet, or the player is busy
    engine::Ref<CapsuleController> skippedCapsule;  // whose time was last offered to be skipped
    engine::Ref<ForSale> wanted;                    // for which materials were last offered
    engine::Tween skipOffer;                        // comes when the sleeper has stirred
    bool isLookingAtNewPet = false;
    engine::Ref<CharControllerBase> celebratedPet;        // away from the floor
    std::vector<engine::Ref<CharControllerBase>> family;  // the new pet and those beside it
    double endOfAdmiration = 0;
    engine::Tween admiration;
    engine::RoutineHandle lean;       // towards the last merge
    engine::RoutineHandle nextGames;  // after the last feast
    engine::RoutineHandle shopArrival;
    engine::RoutineHandle impatience;  // around a gift
};

}  // namespace HubArea
