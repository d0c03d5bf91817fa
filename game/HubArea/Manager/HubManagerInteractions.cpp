// What the player does in the hub, and what the hub answers.
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/input/Touches.h"
#include "game/Enums/ToyType.h"
#include "game/HubArea/Chars/PombitsDetector.h"
#include "game/HubArea/Chars/PombitsDragReactions.h"
#include "game/HubArea/Chars/SecondParent.h"
#include "game/HubArea/Chars/TwoBabies.h"
#include "game/HubArea/Manager/HubManagerBase.h"
#include "game/HubArea/Toys/GreetingFromToys.h"
#include "game/HubArea/UI/Inventory/InventoryItem.h"
#include "game/HubArea/UI/Inventory/InventoryPopup.h"
#include "game/HubArea/UI/MaterialAdPopup.h"
#include "game/HubArea/UI/SkipTimePopup.h"
#include "game/SavedData/DressUpSharedDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SkinManagement/DressUp/ClothLottery.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/TempDataManager.h"

namespace HubArea {

using SavedData::SavedDataManager;

namespace {

constexpr float TIME_TO_WISH = 14;            // a pet runs to the wardrobe and asks for a lift
constexpr float TIME_TO_SHOW_ITSELF = 0.95f;  // a new kind, until the light comes

// A family, with the baby on its parents' heads.
constexpr engine::Vec3 MIDDLE_OF_FAMILY{0, 1.6f, 1.6f};
constexpr float SIZE_OF_FAMILY = 2.1f;

/// Of a kind and form that the player has never had, until it steps out.
float TimeUntilSeen(MergeResult result) {
    switch (result) {
        case MergeResult::AdultSpawned:
            return TwoBabies::TIME_TO_GROW;
        case MergeResult::BlobSpawned:
            return SecondParent::TIME_IN_ARMS - TIME_TO_SHOW_ITSELF;
        case MergeResult::ActivatedParty:
            break;
    }
    return 0;
}

}  // namespace

void HubManagerBase::HatchCharCapsule(CapsuleController& capsule) {
    constexpr engine::Vec3 BEHIND_CAPSULE{0, 0, 0.01f};
    constexpr float TIME_TO_GREET = 2.5f;
    if (capsule.GetTimer().IsActive()) {
        return StirSleeper(capsule);
    }
    const int stage = capsule.Handler().Stage();
    if (!house->TryOpenCapsule(capsule)) {
        tutorialsManager->OnCapsuleClick();
        return PlayCapsuleTapEffect(capsule, capsule.Handler().Stage() != stage);
    }
    pombitsManager->SpawnBlobFromCapsule(capsule.Type(), capsule.GetTransform().Position() + BEHIND_CAPSULE);
    uiManager->ResetInactivityTimer();
    tutorialsManager->OnCapsuleOpen();
    LetAdmire(TIME_TO_GREET);
    UpdateMergeProgressUI();
    const bool isCalm = !sequenceManager->IsAnySequencePlaying();
    UpdateHubWorldObjectsState({.vendingMachine = isCalm, .house = isCalm});
    toysManager->TrySetToysEnergyMultiplier();
}

std::optional<int> HubManagerBase::FindPriceOfSkippingTime() {
    return uiManager->Popups().GetSkipTimePopup().FindPrice();
}

void HubManagerBase::StirSleeper(CapsuleController& capsule) {
    constexpr float STIR_TIME = 1.4f;
    constexpr double NOT_WORTH_A_PRICE = 10;  // seconds until it hatches anyway
    house->StirCapsule(capsule);
    skipOffer.Kill();
    skipOffer = engine::Tween::Call(&capsule, STIR_TIME, [this, &capsule] {
        const Timer& timer = capsule.GetTimer();
        const double secondsLeft = engine::SecondsBetween(timer.CurrentTime(), timer.EndTime());
        if (timer.IsActive() && secondsLeft > NOT_WORTH_A_PRICE && !inputManager->IsDragging()) {
            OfferToSkipTime(capsule);
        }
    });
}

void HubManagerBase::OfferToSkipTime(CapsuleController& capsule) {
    const std::optional<int> seconds =
        uiManager->Popups().FindAdPopupReward(Shared::UIElement::SkipTimePopup);
    if (hubDataHolder->HatchTimeData()->canShowSkipTimerAd && seconds) {
        const Timer& timer = capsule.GetTimer();
        skippedCapsule = capsule;
        uiManager->TryOpenSkipTimePopup(capsule.Type(), timer.GetTimerProgress(),
                                        timer.GetTimerProgress(*seconds));
    }
}

void HubManagerBase::SkipCharCapsuleTimer(int seconds) {
    if (skippedCapsule) {
        house->CapsuleSpots().at(static_cast<size_t>(skippedCapsule->SpotId()))->TrySkipTimer(seconds);
    }
}

void HubManagerBase::HatchClothCapsule(House::ClothingCapsuleController& capsule) {
    constexpr float TIME_TO_CELEBRATE = 6;
    const int stage = capsule.Handler().Stage();
    if (!house->TryOpenCapsule(capsule)) {
        return PlayCapsuleTapEffect(capsule, capsule.Handler().Stage() != stage);
    }
    const auto cloth = SkinManagement::ClothLottery::GetAvailableClothData(
        capsule.CapsuleType(), capsule.ClothType(), *clothCategoryRelationsData);
    if (!cloth) {
        return PlayCapsuleTapEffect(capsule, true);
    }
    SavedData::DressUpSharedDataManager& wardrobe = SavedDataManager::Instance().DressUpSharedData();
    const bool isNew = !wardrobe.IsKnown(cloth->itemName);
    wardrobe.AddClothToInventory(cloth->itemName, 1);
    Utils::TempDataManager::Instance().latestUnlockedCloth = {capsule.CapsuleType(), capsule.ClothType(),
                                                              cloth->iconPath, !isNew};
    capsule.ShowUnlockedCloth(cloth->iconPath, cloth->type, "+1");
    const auto goOn = [this, cloth, isNew, place = capsule.GetCenterPosition()] {
        EnableInput();
        if (isNew ? !clothShow->TryLetWear(cloth, place) : !clothShow->TryLetTwinsMeet(cloth, place)) {
            pombitsManager->CheerAt(place);
            clothShow->Keep(*cloth);
            toysManager->LetWishFor(engine::Assets::Load<engine::Texture>(cloth->iconPath));
            LetAdmire(TIME_TO_WISH);
        }
    };
    LetAdmire(TIME_TO_CELEBRATE);
    uiManager->TryShowUnlockedClothPopup({this, &HubManagerBase::BeginCelebration}, {this, goOn});
    PlayCapsuleTapEffect(capsule, true);
}

void HubManagerBase::BeginCelebration() {
    DisableInput();
    MakeRoomForTitle();
}

void HubManagerBase::MakeRoomForTitle() {
    constexpr float TIME = 6;
    hubObjectsManager->GetFeedingStation().KeepGuestsInside(TIME);
}

void HubManagerBase::LetAdmire(float seconds) {
    tutorialsManager->OnPrizeShown();
    endOfAdmiration = std::max(endOfAdmiration, engine::Time::Now() + seconds);
    admiration.Kill();
    admiration = engine::Tween::Call(this, static_cast<float>(endOfAdmiration - engine::Time::Now()),
                                     [this] { tutorialsManager->OnPrizeSeen(); });
}

void HubManagerBase::PlayCapsuleTapEffect(const TouchableObjectBase& capsule, bool hasAdvanced) {
    using enum Effects::EffectType;
    fxManager->PlayEffect(hasAdvanced ? StarExplosion01 : Touch, capsule.GetCenterPosition());
}

void HubManagerBase::UnlockCapsuleSpot(House::CapsuleSpot& spot) {
    constexpr float TIME_TO_MOVE_IN = 10;
    if (house->TryUnlockCapsuleSpot(spot)) {
        LetAdmire(TIME_TO_MOVE_IN);
        UpdateHubObjectsPriceTag();
        uiManager->ResetInactivityTimer();
    } else if (spot.State() == Enums::CapsuleSpotState::Locked) {
        OfferMaterials(spot, {.price = spot.Price(),
                              .place = spot.GetTransform().Position(),
                              .piece = house->NextPiece(),
                              .box = nullptr});
    }
}

void HubManagerBase::OfferMaterials(ForSale& thing, const DearThing& wish) {
    uiManager->Bars().PlayMaterialsShortageAnimation();
    if (uiManager->CheckUIStateAndOpenMaterialsPopup(wish)) {
        wanted = thing;
    } else if (thing.DreamOfClaw()) {
        uiManager->Buttons().Claw().ActAlong("HasCrystal");
        Sound::PlaySound(Sound::HubSound::DreamsOfClaw, soundsPack, thing.GetCenterPosition(), 1);
    }
}

void HubManagerBase::TurnDownMaterials() {
    if (const engine::Ref<ForSale> thing = std::exchange(wanted, nullptr)) {
        const float time = uiManager->Popups().GetMaterialAdPopup().ShrinkInto(thing->GetCenterPosition());
        engine::Tween::Call(&*thing, time, [this, &thing = *thing] {
            thing.Swallow();
            Sound::PlaySound(Sound::HubSound::WindowSwallowed, soundsPack, thing.GetCenterPosition(), 1);
        });
    }
}

engine::Routine HubManagerBase::LetWantedCall() {
    constexpr int CALLS = 3;
    constexpr float BETWEEN_CALLS = 4;
    if (!wanted || !wanted->IsAffordable()) {
        co_return;
    }
    const engine::Ref<ForSale> thing = std::exchange(wanted, nullptr);
    LetAdmire(CALLS * BETWEEN_CALLS);
    uiManager->HushClaw(CALLS * BETWEEN_CALLS);
    const engine::Vec3 place = thing->GetCenterPosition();
    gameCamera->MoveCameraToX(gameCamera->GetPositionBeside(place.x, gameCamera->GetCameraPos().x));
    pombitsManager->CheerAt(place);
    for (int i = 0; i < CALLS && thing && thing->IsAffordable(); ++i) {
        thing->Call();
        Sound::PlaySound(Sound::HubSound::WantedCalls, soundsPack, place, 1);
        fxManager->PlayEffect(Effects::EffectType::StarExplosion01, place);
        co_yield engine::Seconds(BETWEEN_CALLS);
    }
}

void HubManagerBase::OnCapsuleSlotUnlocked(House::CapsuleSpot& spot) {
    uiManager->Bars().PlayMaterialsSpendSequence(spot.Price(), spot.GetTransform().Position());
}

void HubManagerBase::OnHouseGrows(engine::Vec3 piece) {
    const bool isFree = !inputManager->IsDragging() && !uiManager->IsAnyPopupOpen() &&
                        !uiManager->IsCelebrating() && !gameCamera->isLocked;
    if (isFree) {
        lean.Stop();
    }
    houseWarming->Begin(piece, isFree);
}

void HubManagerBase::OnGiftBoxPaid(Toys::GiftBox& box) {
    uiManager->Bars().PlayMaterialsSpendSequence(box.price, box.GetCenterPosition());
}

void HubManagerBase::TryOpenGiftBox(Toys::GiftBox& box) {
    if (toysManager->TryOpenGiftBox(box)) {
        Utils::TempDataManager::Instance().latestUnlockedToy = box.type;
        TryGiveInitialClothes(box.type);
        UpdateHubObjectsPriceTag();
        const auto goOn = [this] {
            EnableInput();
            InviteToNewestToy();
        };
        if (!uiManager->TryShowUnlockedToyPopup({this, &HubManagerBase::BeginCelebration}, {this, goOn})) {
            InviteToNewestToy();
        }
    } else if (!box.isOpened) {
        OfferMaterials(
            box,
            {.price = box.price, .place = box.GetCenterPosition(), .piece = nullptr, .box = box.Visual()});
    }
}

void HubManagerBase::InviteToNewestToy() {
    toysManager->InviteToNewestToy();
    if (!Enums::IsWardrobe(Utils::TempDataManager::Instance().latestUnlockedToy)) {
        return WatchNewestToy();
    }
    const auto& cloth = initialClothesData->clothes.front();
    const engine::Vec3 place = toysManager->OccupiableObjects().back()->GetCenterPosition();
    if (!clothShow->TryLetWear(cloth, place, place)) {
        toysManager->LetWishFor(engine::Assets::Load<engine::Texture>(cloth->iconPath));
    }
    LetAdmire(TIME_TO_WISH);
}

// Somebody leaps into it, and soon all dance.
void HubManagerBase::WatchNewestToy() {
    constexpr float TIME_TO_WATCH = 6;
    constexpr float TIME_TO_LEAP = 1.4f;
    const float toy = toysManager->OccupiableObjects().back()->GetTransform().Position().x;
    if (!gameCamera->isLocked) {  // as many of them are in view as possible
        gameCamera->MoveCameraToX(gameCamera->GetPositionBeside(toy, CameraStartingPosition()));
    }
    engine::Tween::Call(this, TIME_TO_LEAP, [this] { pombitsManager->DanceTogether(); });
    LetAdmire(TIME_TO_WATCH);
}

void HubManagerBase::DisableInputAndLoadDressUp(const Utils::CharacterMetadata& pet, engine::Vec3 wardrobe) {
    constexpr float ZOOM = 1.5f;
    constexpr float DELAY = 0.8f;
    Utils::TempDataManager& next = Utils::TempDataManager::Instance();
    if (GetSceneLoader().IsLeaving()) {  // for elsewhere, which dropped the pet
        next.clothesTriedOn.clear();
        return;
    }
    DisableInput();
    houseWarming->End();
    uiManager->HideUI();
    gameCamera->isLocked = true;
    next.selectedActivityCharacter = pet;
    gameCamera->MoveAndZoom(wardrobe.x, ZOOM);
    engine::Tween::Call(this, DELAY, [this] { GetSceneLoader().LoadScene(Shared::Scene::DressUp, false); });
}

// So that there is something to put on.
void HubManagerBase::TryGiveInitialClothes(Enums::ToyType toy) {
    if (Enums::IsWardrobe(toy)) {
        for (const auto& cloth : initialClothesData->clothes) {
            SavedDataManager::Instance().DressUpSharedData().AddClothToInventory(cloth->itemName, 1);
        }
    }
}

void HubManagerBase::TryShowFeedingStationHint(const InventoryItem& item) {
    if (item.ItemType() != SortedItem::FoodItem) {
        return;
    }
    hubObjectsManager->GetFeedingStation().BringOut(item.Food(), item.PictureCentre());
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

void HubManagerBase::TryOpenInventory(std::optional<engine::Vec3> chest) {
    const bool isPresentDue = IsDailyRewardPending();
    if (uiManager->CheckUIStateAndOpenInventoryPopup(isPresentDue)) {
        uiManager->ResetInactivityTimer();
        if (chest && !isPresentDue) {
            uiManager->Popups().GetInventoryPopup().GrowOutOf(*chest);
        }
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
    const auto onMerged = [this, place = other.GetCenterPosition()](MergeResult result) {
        constexpr float TIME_TO_CHEER = 2.4f;
        constexpr float TIME_OF_BABY = SecondParent::TIME_IN_ARMS + 4;
        nextGames.Stop();
        nextGames =
            StartRoutine(LetPlayOn(*pombitsManager->Pombits().back(),
                                   result == MergeResult::BlobSpawned ? TIME_OF_BABY : TIME_TO_CHEER));
        HandleMergeSequence(result);
        if (!uiManager->IsCelebrating() && !admiration.IsRunning() && engine::Touches::All().empty()) {
            lean.Stop();  // the last merge was only just seen
            gameCamera->EndGlance();
            lean = StartRoutine(result == MergeResult::BlobSpawned ? LookAtBirth() : LeanTowards(place));
        }
    };
    if (pombitsManager->MergePombits(dragged, other, {this, replacePet}, {this, onMerged})) {
        return;
    }
    const bool likesToTalk = engine::Random::CoinToss();
    if (likesToTalk || dragged.GetCharType() == CharType::Blob) {
        dragged.TryTalk(other);
    } else {
        dragged.TryBubbleBlowAtChar(other);
    }
}

void HubManagerBase::HandleMergeSequence(MergeResult result) {
    const bool isCalm = !sequenceManager->IsAnySequencePlaying();
    const bool wasLesson = uiManager->GetUIState() == Shared::UIState::Hidden;
    tutorialsManager->OnMergeCharacters(result);
    uiManager->UpdateShopState();
    const bool wasCelebrating = uiManager->IsCelebrating();
    UpdateMergeProgressUI(TimeUntilSeen(result));
    if (uiManager->IsCelebrating() && !wasCelebrating) {
        LookAtNewPet(TimeUntilSeen(result));
        if (wasLesson) {
            uiManager->ReturnAfterCelebration();
        }
    }
    UpdateHubWorldObjectsState({.vendingMachine = isCalm, .house = isCalm});
    if (!uiManager->IsCelebrating()) {  // or else afterwards
        decorationsManager->SpawnDecorations();
    }
    toysManager->TrySetToysEnergyMultiplier();
    if (result == MergeResult::ActivatedParty) {
        TryPlayPartySequence();
    }
}

engine::Routine HubManagerBase::LeanTowards(engine::Vec3 newPet) {
    constexpr float TIME_TO_LOOK = 2.2f;
    const std::vector<CharControllerBase*>& pets = pombitsManager->Pombits();
    std::vector<engine::Vec3> twins;  // one merge follows the other
    for (const CharControllerBase* pet : pets) {
        if (std::ranges::any_of(pets, [pet](const auto* other) { return pet->CanMergePombits(*other); })) {
            twins.push_back(pet->GetTransform().Position());
        }
    }
    gameCamera->LeanTowards(newPet, twins);
    // Who carries the next one already finds everything where it was.
    for (float rest = TIME_TO_LOOK; rest > 0 || inputManager->IsDragging(); rest -= engine::Time::Delta()) {
        co_yield engine::NextFrame;
    }
    gameCamera->LeanBack();
}

engine::Routine HubManagerBase::LookAtBirth() {
    constexpr float TIME_TO_SEE = SecondParent::TIME_OF_BIRTH + 0.9f;
    constexpr float TIME_TO_PLAY = 3;
    const engine::Vec3 baby = pombitsManager->Pombits().back()->GetTransform().Position();
    gameCamera->GlanceAt(baby + MIDDLE_OF_FAMILY, SIZE_OF_FAMILY);
    co_yield engine::Seconds(TIME_TO_SEE);
    for (float rest = TIME_TO_PLAY; rest > 0 && engine::Touches::All().empty();
         rest -= engine::Time::Delta()) {
        co_yield engine::NextFrame;
    }
    gameCamera->EndGlance();
}

engine::Routine HubManagerBase::LetPlayOn(engine::Ref<CharControllerBase> newPet, float delay) {
    constexpr float REST = 0.5f;
    co_yield engine::Seconds(delay);
    for (float rest = 0; rest < REST; rest = IsPlayerBusy() ? 0 : rest + engine::Time::Delta()) {
        co_yield engine::NextFrame;
    }
    if (!hint->IsRunning() &&  // it may point at one of them, or at a toy
        !Toys::PlayOn(*pombitsManager, toysManager->OccupiableObjects(), newPet.Get())) {
        pombitsManager->DanceTogether();
    }
}

CharControllerBase* HubManagerBase::FindNewPet() const {
    const auto [kind, progress] = hubDataHolder->GetMergeProgressData(areaType).LatestUnlockedPombit();
    const CharType form = progress == Enums::CharProgressState::Adult ? CharType::Adult : CharType::Blob;
    return PombitsDetector::FindPombitOfType(pombitsManager->Pombits(), kind, form);
}

void HubManagerBase::LookAtNewPet(float timeUntilSeen) {
    CharControllerBase* pet = FindNewPet();
    if (!pet || gameCamera->isLocked) {
        return;
    }
    constexpr float MOMENT = 0.2f;  // in which it begins to show itself
    constexpr float UNTIL_ITS_PARENTS_PLAY = 0.7f;
    constexpr engine::Vec3 ABOVE_FEET{0, 0.9f, 0};
    const engine::Vec3 place = pet->GetTransform().Position();
    isLookingAtNewPet = true;
    const bool isBaby = pet->GetCharType() == CharType::Blob;
    if (!isBaby) {
        gameCamera->GlanceAt(place + ABOVE_FEET);
    }
    gameCamera->isLocked = true;
    if (isBaby) {
        gameCamera->LookAt(place + MIDDLE_OF_FAMILY, {}, SIZE_OF_FAMILY);
    }
    const float untilHeld = isBaby ? timeUntilSeen + TIME_TO_SHOW_ITSELF + UNTIL_ITS_PARENTS_PLAY : MOMENT;
    engine::Tween::Call(this, untilHeld, [this, place] {
        if (isLookingAtNewPet) {
            HoldFamilyAt(place);
        }
    });
    engine::Tween::Call(pet, timeUntilSeen + TIME_TO_SHOW_ITSELF, [this, pet] {
        if (isLookingAtNewPet) {
            celebratedPet = *pet;
            pet->GetTransform().TweenScale(0, MOMENT).SetEase(engine::Ease::InBack);
        }
    });
}

void HubManagerBase::HoldFamilyAt(engine::Vec3 place) {
    constexpr float NEAR = 1.5f;
    for (CharControllerBase* pet :
         PombitsDetector::FindPombitsInCircle(pombitsManager->Pombits(), place, NEAR)) {
        if (pet->IsCharacterFree()) {
            pet->ClearWalkPath();
            pet->Wait();
            family.emplace_back(*pet);
        }
    }
}

void HubManagerBase::LookAtAllAgain() {
    constexpr float TIME_TO_COME_BACK = 0.35f;
    if (!std::exchange(isLookingAtNewPet, false)) {
        return;
    }
    gameCamera->Zoom(1);
    gameCamera->isLocked = false;
    if (const auto pet = std::exchange(celebratedPet, nullptr)) {
        pet->GetTransform().TweenScale(1, TIME_TO_COME_BACK).SetEase(engine::Ease::OutBack);
    }
    for (const auto& pet : std::exchange(family, {})) {
        if (pet && pet->IsWaiting()) {
            pet->TryClearIntentions();
        }
    }
}

void HubManagerBase::WelcomeNewPet() {
    constexpr float TIME_TO_GREET = 3;
    constexpr float TIME_TO_CALL = 4;
    CharControllerBase* pet = FindNewPet();
    if (pet && !gameCamera->isLocked) {
        // As near as it can to where most things call, or the player would wait for them in vain.
        const float place = pet->GetTransform().Position().x;
        gameCamera->MoveCameraToX(gameCamera->GetPositionBeside(place, CameraStartingPosition()));
        pombitsManager->Welcome(*pet);
        pombitsManager->ClearViewOf(*pet);
        LetAdmire(TIME_TO_GREET);
        nextGames.Stop();
        nextGames = StartRoutine(LetPlayOn(*pet, TIME_TO_GREET));
        uiManager->HushClaw(TIME_TO_GREET);
        engine::Tween::Call(this, TIME_TO_CALL, [this] {
            if (uiManager->HasReachedMaxEnergy()) {  // they dance to the button that calls
                pombitsManager->DanceTogether();
            }
        });
    }
}

void HubManagerBase::ProcessClawButtonClickActions(bool isGameReady) {
    if (sequenceManager->IsAnySequencePlaying()) {
        return;
    }
    if (!isGameReady) {
        return ShowHowToGetEnergy();
    }
    if (tutorialsManager->IsTutorialCurrentlyActive(HubTutorials::ToyEnergyTutorial)) {
        tutorialsManager->ForceCompleteTutorial(HubTutorials::ToyEnergyTutorial);
    }
    LoadClawGame();
}

void HubManagerBase::HandleBackButtonClick() {
    if (uiManager->Buttons().IsPressingAnyButton()) {
        return;
    }
    if (uiManager->IsAnyPopupOpen()) {
        uiManager->Popups().CloseAllPopups(true);
    } else {
        GetSceneLoader().LoadScene(Shared::Scene::Intro, false);
    }
}

}  // namespace HubArea
