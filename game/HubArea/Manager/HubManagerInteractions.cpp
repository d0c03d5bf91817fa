// What the player does in the hub, and what the hub answers.
#include "engine/base/Random.h"
#include "engine/interface/TapSeries.h"
#include "game/Enums/ToyType.h"
#include "game/HubArea/Manager/HubManagerBase.h"
#include "game/HubArea/UI/MaterialAdPopup.h"
#include "game/HubArea/UI/SkipTimePopup.h"
#include "game/SavedData/DressUpSharedDataManager.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SavedData/TutorialsSavedDataManager.h"
#include "game/SkinManagement/DressUp/ClothLottery.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/TempDataManager.h"

namespace HubArea {

using SavedData::SavedDataManager;

// A tap has three outcomes: a running timer just stirs the capsule and may bring the offer to
// skip, a closed capsule moves on by a stage or not, and an opened one gives a new pet.
void HubManagerBase::HatchCharCapsule(CapsuleController& capsule) {
    constexpr engine::Vec3 BEHIND_CAPSULE{0, 0, 0.01f};
    if (capsule.GetTimer().IsActive()) {
        house->StirCapsule(capsule);
        // Echoes of a quick series of taps still stir the capsule but do not bring up the offer
        // again.
        if (!engine::TapSeries::IsEcho()) {
            OfferToSkipTime(capsule);
        }
        return;
    }
    // Read before TryOpenCapsule, which may move the stage on. From 1 to 2 the tap gets the star
    // explosion, from 1 to 1 the plain touch effect.
    const int stage = capsule.Handler().Stage();
    if (!house->TryOpenCapsule(capsule)) {
        tutorialsManager->OnCapsuleClick();
        return PlayCapsuleTapEffect(capsule, capsule.Handler().Stage() != stage);
    }
    pombitsManager->SpawnBlobFromCapsule(capsule.Type(), capsule.GetTransform().Position() + BEHIND_CAPSULE);
    uiManager->ResetInactivityTimer();
    tutorialsManager->OnCapsuleOpen();
    UpdateMergeProgressUI();
    // Asked after the calls above, so a sequence that one of them began already counts and keeps
    // the house and the vending machine out of reach.
    const bool isCalm = !sequenceManager->IsAnySequencePlaying();
    UpdateHubWorldObjectsState({.vendingMachine = isCalm, .house = isCalm});
    toysManager->TrySetToysEnergyMultiplier();
}

void HubManagerBase::OfferToSkipTime(CapsuleController& capsule) {
    // Without a reward in the popup there are no seconds to offer, and the tap ends with the
    // stirring.
    const std::optional<int> seconds =
        uiManager->Popups().FindAdPopupReward(Shared::UIElement::SkipTimePopup);
    if (hubDataHolder->HatchTimeData()->canShowSkipTimerAd && seconds) {
        const Timer& timer = capsule.GetTimer();
        // Remembered because the reward arrives later and carries only seconds; Update also
        // watches this capsule to close the popup in time.
        skippedCapsule = capsule;
        uiManager->TryOpenSkipTimePopup(capsule.Type(), timer.GetTimerProgress(),
                                        timer.GetTimerProgress(*seconds));
    }
}

void HubManagerBase::SkipCharCapsuleTimer(int seconds) {
    // Empty once Update has seen the timer end, and then a late reward changes nothing. A negative
    // SpotId would become a huge index, which at() answers with an exception.
    if (skippedCapsule) {
        house->CapsuleSpots().at(static_cast<size_t>(skippedCapsule->SpotId()))->TrySkipTimer(seconds);
    }
}

void HubManagerBase::HatchClothCapsule(House::ClothingCapsuleController& capsule) {
    const int stage = capsule.Handler().Stage();
    if (!house->TryOpenCapsule(capsule)) {
        return PlayCapsuleTapEffect(capsule, capsule.Handler().Stage() != stage);
    }
    const auto cloth = SkinManagement::ClothLottery::GetAvailableClothData(
        capsule.CapsuleType(), capsule.ClothType(), *clothCategoryRelationsData);
    // The lottery can come up empty. The capsule has been opened by then, so the tap still gets
    // the effect of progress.
    if (!cloth) {
        return PlayCapsuleTapEffect(capsule, true);
    }
    SavedData::DressUpSharedDataManager& wardrobe = SavedDataManager::Instance().DressUpSharedData();
    // Must be asked before the cloth is added, or each find would look like a second one.
    const bool isSecond = wardrobe.IsKnown(cloth->itemName);
    wardrobe.AddClothToInventory(cloth->itemName, 1);
    Utils::TempDataManager::Instance().latestUnlockedCloth = {capsule.CapsuleType(), capsule.ClothType(),
                                                              cloth->iconPath, isSecond};
    capsule.ShowUnlockedCloth(cloth->iconPath, cloth->type, "+1");
    // Input is switched off through the first callback and given back through the second, so the
    // world is not touched behind the popup.
    uiManager->TryShowUnlockedClothPopup({this, &HubManagerBase::DisableInput},
                                         {this, &HubManagerBase::EnableInput});
    PlayCapsuleTapEffect(capsule, true);
}

void HubManagerBase::PlayCapsuleTapEffect(const TouchableObjectBase& capsule, bool hasAdvanced) {
    using enum Effects::EffectType;
    fxManager->PlayEffect(hasAdvanced ? StarExplosion01 : Touch, capsule.GetCenterPosition());
}

void HubManagerBase::UnlockCapsuleSpot(House::CapsuleSpot& spot) {
    // A refusal can also mean that the spot is not for sale any more, so materials are offered
    // only while it is still locked. After a purchase the player has less, and all price tags are
    // checked anew.
    if (house->TryUnlockCapsuleSpot(spot)) {
        UpdateHubObjectsPriceTag();
        uiManager->ResetInactivityTimer();
    } else if (spot.State() == Enums::CapsuleSpotState::Locked) {
        OfferMaterials(spot, {.price = spot.Price(), .piece = house->NextPiece(), .box = nullptr});
    }
}

void HubManagerBase::OfferMaterials(ForSale& thing, const DearThing& wish) {
    uiManager->Bars().PlayMaterialsShortageAnimation();
    // The order matters: the popup is tried first, and only if it does not open may the thing
    // dream of the claw. The button and the sound join in when that dream really begins.
    if (!uiManager->CheckUIStateAndOpenMaterialsPopup(wish) && thing.DreamOfClaw()) {
        uiManager->Buttons().Claw().ActAlong("HasCrystal");
        Sound::PlaySound(Sound::HubSound::DreamsOfClaw, soundsPack, thing.GetCenterPosition(), 1);
    }
}

void HubManagerBase::TryOpenGiftBox(Toys::GiftBox& box) {
    if (toysManager->TryOpenGiftBox(box)) {
        Utils::TempDataManager::Instance().latestUnlockedToy = box.type;
        TryGiveInitialClothes(box.type);
        UpdateHubObjectsPriceTag();
        uiManager->TryShowUnlockedToyPopup({this, &HubManagerBase::DisableInput},
                                           {this, &HubManagerBase::EnableInput});
    } else if (!box.isOpened) {
        // A wish names either a puzzle piece or a box; the capsule spots fill in the other one.
        OfferMaterials(box, {.price = box.price, .piece = nullptr, .box = box.Visual()});
    }
}

void HubManagerBase::DisableInputAndLoadDressUp(const Utils::CharacterMetadata& pet, engine::Vec3 wardrobe) {
    constexpr float ZOOM = 1.5f;
    constexpr float DELAY = 0.8f;
    if (GetSceneLoader().IsLeaving()) {  // for elsewhere, which dropped the pet
        return;
    }
    // Input and UI go away at once, but the scene change waits 0.8 seconds, which leaves the
    // camera time to move in on the wardrobe.
    DisableInput();
    uiManager->HideUI();
    gameCamera->isLocked = true;
    Utils::TempDataManager::Instance().selectedActivityCharacter = pet;
    gameCamera->MoveAndZoom(wardrobe.x, ZOOM);
    engine::Tween::Call(this, DELAY, [this] { GetSceneLoader().LoadScene(Shared::Scene::DressUp, false); });
}

// So that there is something to put on.
void HubManagerBase::TryGiveInitialClothes(Enums::ToyType toy) {
    // Other toys bring no clothes. A wardrobe adds one of each cloth on the list.
    if (Enums::IsWardrobe(toy)) {
        for (const auto& cloth : initialClothesData->clothes) {
            SavedDataManager::Instance().DressUpSharedData().AddClothToInventory(cloth->itemName, 1);
        }
    }
}

void HubManagerBase::TryShowFeedingStationHint(SortedItem item) {
    if (item != SortedItem::FoodItem) {
        return;
    }
    // The popups would cover the station, so they close first, and the hint is handed to the
    // camera as a callback for when it gets there.
    uiManager->Popups().CloseAllPopups(false);
    const auto showStation = [this] {
        hubObjectsManager->GetFeedingStation().ShowStationHint();
        uiManager->PlayHintSound();
    };
    gameCamera->MoveCameraToX(hubObjectsManager->GetFeedingStation().GetTransform().Position().x,
                              {this, showStation});
}

void HubManagerBase::ToggleAutoSeating(Shared::UIElement popup, bool isOn) {
    if (popup == Shared::UIElement::ShopPopup) {
        hubObjectsManager->GetFeedingStation().isAutoSeatOccupancyEnabled = isOn;
    }
}

void HubManagerBase::TryOpenInventory() {
    // The popup may refuse to open in the current state of the UI, and then the inactivity timer
    // runs on.
    if (uiManager->CheckUIStateAndOpenInventoryPopup(IsDailyRewardPending())) {
        uiManager->ResetInactivityTimer();
    }
}

void HubManagerBase::TryOpenShop(InteractableWorldObject&) {
    if (uiManager->CheckUIStateAndOpenShopPopup()) {
        uiManager->ResetInactivityTimer();
        Utils::TempDataManager::Instance().capsuleShopOpenType = Enums::CapsuleShopOpenType::Toy;
    }
}

void HubManagerBase::HandleInteractionBetweenPombits(CharControllerBase& dragged, CharControllerBase& other) {
    uiManager->ResetInactivityTimer();
    const auto replacePet = [this](CharControllerBase& oldPet, CharControllerBase& newPet) {
        inputManager->CharDrag().CharStageChanged.Raise(oldPet, newPet);
    };
    // Merging has precedence. When it succeeds, the rest follows through HandleMergeSequence, and
    // replacePet lets those who follow the drag swap the old pet for the new one.
    if (pombitsManager->MergePombits(dragged, other, {this, replacePet},
                                     {this, &HubManagerBase::HandleMergeSequence})) {
        return;
    }
    // A blob talks whatever the coin says. Other pets talk on one side of the coin and blow
    // bubbles on the other.
    const bool likesToTalk = engine::Random::CoinToss();
    if (likesToTalk || dragged.GetCharType() == CharType::Blob) {
        dragged.TryTalk(other);
    } else {
        dragged.TryBubbleBlowAtChar(other);
    }
}

void HubManagerBase::HandleMergeSequence(MergeResult result) {
    // Taken before the party below can begin, so it describes the hub as the merge found it.
    const bool isCalm = !sequenceManager->IsAnySequencePlaying();
    tutorialsManager->OnMergeCharacters(result);
    uiManager->UpdateShopState();
    UpdateMergeProgressUI();
    UpdateHubWorldObjectsState({.vendingMachine = isCalm, .house = isCalm});
    // The same call as at loading, made again after each merge, so it meets decorations that
    // already stand.
    decorationsManager->SpawnDecorations();
    toysManager->TrySetToysEnergyMultiplier();
    // Comes last, when the UI and the world already show the result of the merge.
    if (result == MergeResult::ActivatedParty) {
        TryPlayPartySequence();
    }
}

void HubManagerBase::ProcessClawButtonClickActions(bool isGameReady) {
    if (sequenceManager->IsAnySequencePlaying()) {
        return;
    }
    if (!isGameReady) {
        return ShowHowToGetEnergy();
    }
    // A player who can start the claw game has got the energy this lesson is about, so it is
    // completed before the scene is left.
    if (tutorialsManager->IsTutorialCurrentlyActive(HubTutorials::ToyEnergyTutorial)) {
        tutorialsManager->ForceCompleteTutorial(HubTutorials::ToyEnergyTutorial);
    }
    LoadClawGame();
}

void HubManagerBase::HandleBackButtonClick() {
    // A back press during a button press is dropped, so that the two do not act at once.
    if (uiManager->Buttons().IsPressingAnyButton()) {
        return;
    }
    // With popups open the first press only closes them; it takes another to leave for the intro.
    if (uiManager->IsAnyPopupOpen()) {
        uiManager->Popups().CloseAllPopups(true);
    } else {
        GetSceneLoader().LoadScene(Shared::Scene::Intro, false);
    }
}

// ---- When something has changed

bool HubManagerBase::HasCompletedHatchTutorial() const {
    return SavedDataManager::Instance().TutorialData().IsHubTutorialCompleted(
        Enums::HubTutorials::HatchTutorial, Enums::TutorialExecutionType::Normal);
}

void HubManagerBase::UpdateMergeProgressUI() {
    if (GetSceneLoader().IsLeaving()) {
        return;  // a new pet is celebrated at the next visit
    }
    const bool isFirstHatching = tutorialsManager->IsTutorialCurrentlyActive(HubTutorials::HatchTutorial);
    // During the very first hatching the popup may appear and the bar gets false; after that
    // lesson it gets true. Before it, or during the recurrent lesson, only the collection is
    // updated.
    if ((isFirstHatching || HasCompletedHatchTutorial()) &&
        !tutorialsManager->IsTutorialCurrentlyActive(HubTutorials::RecurrentHatchTutorial)) {
        const auto goOn = [this] {
            // If a party begins, input stays off for it; otherwise nothing else would give it back
            // after the popup.
            if (!TryPlayPartySequence()) {
                EnableInput();
            }
        };
        uiManager->TryShowUnlockedCharacterPopup({this, &HubManagerBase::DisableInput}, {this, goOn});
        uiManager->TryShowMergeProgressBar(!isFirstHatching);
    }
    uiManager->UpdateCollectionPopup();
}

bool HubManagerBase::CheckIfAnyHubItemsAreAvailable() {
    return toysManager->Gifts().TotalCost() > 0 || house->IsAnyCapsuleSpotLocked();
}

void HubManagerBase::UpdateHubObjectsPriceTag() {
    house->UpdateCapsuleSlotsPriceTags();
    toysManager->Gifts().UpdatePriceTags();
    // The sum of all that is still for sale: with boxes for 30 and spots for 50 the flag needs 80
    // materials, even if 30 would buy something. With nothing left the price is 0.
    const int price = toysManager->Gifts().TotalCost() + house->GetLockedSpotsTotalCost();
    SavedDataManager::Instance().HubData().SetHasEnoughMaterials(
        SavedDataManager::Instance().PlayerData().Materials() >= price);
}

void HubManagerBase::UpdateHubWorldObjectsState(Touchable touchable) {
    house->ToggleInteractableCollider(touchable.house);
    // The machine is active only while some capsule in the shop can be bought, whether or not it
    // may be touched just now.
    hubObjectsManager->UpdateVendingMachineState(
        {.isInteractable = touchable.vendingMachine, .isActive = uiManager->IsAnyCapsulePurchasableInShop()});
}

}  // namespace HubArea
