/*
 * Joins the parts of the claw machine's interface: taps become events for the game, and calls from
 * the game become changes on the panels, popups and bars. Init comes first, as the frame update
 * needs the camera and claw it stores; LateInit then fills whatever depends on content. Prizes and
 * rewards share one path: the item popup shows them, and its completion handler updates the
 * battery, basket or power-up panel before listeners are told. Pictures bound for the basket wait
 * in a list until the popup lets them go.
 */
#include "game/ClawMinigame/Interface/UIManager.h"

#include "engine/app/Screen.h"
#include "game/ClawMinigame/Background/CameraController.h"
#include "game/ClawMinigame/Data/GameConfig.h"
#include "game/ClawMinigame/Interface/PowerUpAdPopup.h"
#include "game/Enums/PombitType.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/IAPSavedDataManager.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/TempDataManager.h"

namespace ClawMinigame {

using Enums::Directions;
using Shared::UIElement;
using Sound::UISounds;

namespace {

SavedData::SavedDataManager& Saved() {
    return SavedData::SavedDataManager::Instance();
}

// Wraps a reward as a list of one big item, so it can go through the same popup as prizes from the
// machine.
std::vector<CollectedItemData> MakeReward(std::string name, ItemType type,
                                          engine::AssetRef<engine::Texture> picture) {
    CollectedItemData reward;
    reward.name = std::move(name);
    reward.type = type;
    reward.size = ItemSize::Big;
    reward.graphicData.sprite = std::move(picture);
    return {reward};
}

}  // namespace

// ---- The beginning

void UIManager::OnCreated() {
    SceneUIManager::OnCreated();
    SubscribeToButtons();
    inventoryWindow->CloseButtonClicked.Subscribe(this, &UIManager::ToggleInventory);
    itemPopup->ItemSlotSequenceCompleted.Subscribe(this, &UIManager::OnItemsPopupSlotSequenceCompleted);
    itemPopup->EnergyTookOff.Subscribe(this, [this] { energyCatcher->Catch(); });
    powerUpPanel->PowerUpSelected.Subscribe(this, [this](ClawType type) {
        PowerUpButtonClicked.Raise(type);
        PlayClick();
    });
}

void UIManager::SubscribeToButtons() {
    for (const auto& [type, direction] : {std::pair(ButtonType::MoveLeft, Directions::Left),
                                          std::pair(ButtonType::MoveRight, Directions::Right)}) {
        // The direction is copied into the handler, because the loop's pair is gone by the time
        // the button is pressed.
        Buttons().GetButton(type).PressedDown.Subscribe(this, [this, direction = direction] {
            MoveButtonPressed.Raise(direction);
            PlayClick();
        });
        Buttons().GetButton(type).PressedUp.Subscribe(this, [this] { MoveButtonReleased.Raise(); });
    }
    const auto onClick = [this](ButtonType type, auto handler) {
        Buttons().GetButton(type).Clicked.Subscribe(this, handler);
    };
    onClick(ButtonType::Grab, [this] {
        GrabButtonClicked.Raise();
        PlayClick();
    });
    onClick(ButtonType::Home, [this] {
        PlayClick();
        HomeButtonClicked.Raise();
    });
    onClick(ButtonType::Inventory, &UIManager::ToggleInventory);
    onClick(ButtonType::PowerUpAd, [this] { Popups().TryOpenPopup(UIElement::PowerUpAdPopup, true); });
}

void UIManager::Init(CameraController& newCamera, const IClawProperties& newClaw) {
    constexpr float BATTERY_CAPACITY = 100;
    UIManagerBase::Init(BATTERY_CAPACITY);
    Bars().Init(SoundsPack());
    camera = newCamera;
    SetCurrentClaw(newClaw);
}

void UIManager::LateInit(const GameConfig& config, ClawType newAdLockedPowerUpType) {
    adLockedPowerUpType = newAdLockedPowerUpType;
    // While a power-up from the daily rewards waits to be shown, the panel starts with its counts
    // hidden. ShowPowerUpCounts brings them in later.
    const bool isRewardWaiting =
        Utils::TempDataManager::Instance().unlockedPowerUpFromDailyRewards.has_value();
    powerUpPanel->Init(Saved().StoreData().GetClawPowerUpData(), powerUpPictures, !isRewardWaiting);

    ItemPopup::Targets targets{
        .basket = inventoryButton->Entrance(), .battery = energyCatcher->Mouth(), .powerUps = {}};
    // The panel must be set up before this, since its buttons only get their claws in Init. A
    // picture whose claw has no button gets no target.
    for (const auto& [type, picture] : powerUpPictures) {
        if (const PowerUpButton* button = powerUpPanel->FindButton(type)) {
            targets.powerUps.Set(type, button->GetRect());
        }
    }
    itemPopup->Init(config.GetClawData(ClawType::BasicClaw).GetMaxItemsCapacity(ItemSize::Small),
                    std::move(targets), clawSoundsPack);

    if (auto* popup = Popups().FindPopup<PowerUpAdPopup>(UIElement::PowerUpAdPopup)) {
        popup->UpdateGraphicsBasedOnType(adLockedPowerUpType);
    }
    powerUpAdButton->Init(Enums::PombitType::Momo, powerUpPictures.Get(adLockedPowerUpType));
    pombit->Init();
}

void UIManager::UpdateResizableAssetsBasedOnAspect() {
    UIManagerBase::UpdateResizableAssetsBasedOnAspect();
    // The aspect may be applied before Init has handed over the camera.
    if (camera) {
        camera->UpdateBounds();
    }
}

void UIManager::PlayClick() const {
    Sound::PlaySound(UISounds::Click, SoundsPack());
}

// ---- Every frame

void UIManager::UpdateManually(float clawScreenX) {
    const float screenWidth = engine::Screen::Size().x;
    framePanel->Slide(camera->GetTransform().Position().x, camera->Bounds());
    // A claw exactly in the middle counts as being on the left.
    pombit->UpdatePosition(claw->Position().x, clawScreenX <= screenWidth / 2);
    UpdateHideableComponents(clawScreenX, screenWidth);
}

void UIManager::UpdateHideableComponents(float clawScreenX, float screenWidth) {
    constexpr float LEFT_SCREEN_SIDE_OFFSET = 5.5f;
    constexpr float RIGHT_SCREEN_SIDE_OFFSET = 1.25f;
    constexpr float FADE_WAY = 100;  // pixels
    constexpr float ALPHA_THRESHOLD = 0.5f;
    for (const auto& each : hideableComponents) {
        // Measures how far the claw still is from the component's side, in pixels. On a screen
        // 1100 wide, the left limit is 200 and the right one 880. A claw at 250 leaves 50 on the
        // left, which gives an alpha of 0.5; at 200 or less the component is gone.
        const float room = each->PlacementOnScreen() == Directions::Left
                               ? clawScreenX - screenWidth / LEFT_SCREEN_SIDE_OFFSET
                               : screenWidth / RIGHT_SCREEN_SIDE_OFFSET - clawScreenX;
        // The battery stays fully visible while energy is being caught, even with the claw right
        // beside it.
        const bool isBeforeClaw = each.Get() == FindBattery() && energyCatcher->IsCatching();
        const float alpha = isBeforeClaw ? 1 : engine::Clamp01(room / FADE_WAY);
        each->SetAlpha(alpha);
        // At half alpha a component still takes taps; below that they go through to what lies
        // behind.
        each->ToggleRaycast(alpha >= ALPHA_THRESHOLD);
    }
}

void UIManager::SetCurrentClaw(const IClawProperties& newClaw) {
    // Only the address is kept, so the claw has to live until another one is set. The frame update
    // and TryShowPombit use it without a null check.
    claw = &newClaw;
    itemPopup->SetCurrentClaw(newClaw);
}

// ---- Prizes

void UIManager::ShowItemsPopup(const std::vector<CollectedItemData>& items, bool isObtainedAsReward) {
    // Goes through the usual toggle, so closing also plays the click and brings the effects back
    // to full volume.
    if (isInventoryVisible) {
        ToggleInventory();
    }
    itemPopup->Show(items, isObtainedAsReward);
}

void UIManager::OnItemsPopupSlotSequenceCompleted(ItemPopupSlotAction action, engine::Vec3 target) {
    constexpr float UNTIL_SWALLOWED = 0.7f;
    // Comes before the switch, because any finished step may have been the last thing the basket
    // was waiting for, even one that returns early.
    FillBasket();
    switch (action) {
        case ItemPopupSlotAction::ScaleDown:
            // No event is raised for this action, so nobody should wait for
            // ItemsPopupSequenceCompleted after it.
            return;
        case ItemPopupSlotAction::MoveToRegularBattery:
            Sound::PlaySound(UISounds::GainEnergy, SoundsPack());
            Sound::PlaySound(Sound::ClawUISound::Zap, clawSoundsPack);
            // The energy is already saved; only the battery's display waits until the catcher has
            // had time to swallow it.
            engine::Tween::Call(this, UNTIL_SWALLOWED, [this] { FindBattery()->ShowSavedEnergy(); });
            break;
        case ItemPopupSlotAction::MoveToPowerUpPanel:
            ShowPowerUpCounts();
            Sound::PlaySound(Sound::ClawUISound::CollectPowerUp, clawSoundsPack);
            break;
        case ItemPopupSlotAction::MoveToClaw:
            break;
    }
    ItemsPopupSequenceCompleted.Raise(action == ItemPopupSlotAction::MoveToClaw, target);
}

bool UIManager::TryCloseInventory() {
    const bool isOpen = isInventoryVisible;
    if (isOpen) {
        ToggleInventory();
    }
    // Tells whether the window was open when asked, not whether it has closed, as the window may
    // turn the toggle down.
    return isOpen;
}

void UIManager::ToggleInventory() {
    constexpr float VOLUME_BEHIND_INVENTORY = 0.4f;
    PlayClick();
    // The flag changes only if the window accepts the toggle. The volume below follows the flag,
    // so a refused toggle leaves it as it was.
    if (inventoryWindow->TryToggle(!isInventoryVisible)) {
        inventoryButton->ToggleNotificationIcon(false);
        isInventoryVisible = !isInventoryVisible;
    }
    SetEffectsVolume(isInventoryVisible ? VOLUME_BEHIND_INVENTORY : 1);
}

void UIManager::UpdateInventoryButton(const std::vector<InventoryItemData>& items) {
    std::vector<Shared::ItemGraphicData> pictures;
    for (const InventoryItemData& each : items) {
        pictures.push_back(each.graphicData);
    }
    // New pictures go in front to keep the newest first: with B, A waiting, the arrival of D, C
    // gives D, C, B, A.
    onTheWayToBasket.insert(onTheWayToBasket.begin(), pictures.begin(), pictures.end());
    inventoryButton->Await();
    FillBasket();
}

void UIManager::FillBasket() {
    // Called both when pictures arrive and when the popup finishes a step, so whichever happens
    // last fills the basket. The list is emptied as it is handed over, and a further call does
    // nothing.
    if (!onTheWayToBasket.empty() && !itemPopup->IsAnythingForBasket()) {
        inventoryButton->UpdateItemSlotsDisplay(std::exchange(onTheWayToBasket, {}));
        // With the inventory open the player already sees the new items, so no notification is
        // needed.
        inventoryButton->ToggleNotificationIcon(!isInventoryVisible);
    }
}

// ---- Buttons and hints

void UIManager::PlayButtonPulsate(ButtonType type) {
    constexpr float PULSATE_TIME = 0.2f;
    Buttons().GetButton(type).PlayPulsateAnimation(0, PULSATE_TIME, false);
}

void UIManager::ShowHintOverButton(ButtonType type) {
    constexpr float PULSATE_TIME = 0.417f;
    constexpr engine::Vec2 HINT_OFFSET{0, 50};
    // Remembered so that HideHint knows which button to pulse once more at the end.
    buttonWithHint = type;
    ShowHint(GetButtonRectTransform(type), HINT_OFFSET);
    Buttons().GetButton(type).PlayPulsateAnimation(PULSATE_TIME, PULSATE_TIME, true);
}

void UIManager::HideHint() {
    UIManagerBase::HideHint();
    // Taking the value out clears it, so hiding a hint twice does not pulse the button twice.
    if (const auto button = std::exchange(buttonWithHint, std::nullopt)) {
        PlayButtonPulsate(*button);
    }
}

// ---- Popups and rewards

void UIManager::UpdatePowerUpAdButtonState(int basicClawTurns) {
    constexpr int REQUIRED_ENERGY_FOR_POWER_UP_AD = 4;
    // Four turns or fewer bring the offer, five do not. Once its reward has been received, it
    // stays away until energy has been won through the energy popup. This method never hides the
    // button; ReceivePowerUp does.
    if (!hasShownPowerUpAd && basicClawTurns <= REQUIRED_ENERGY_FOR_POWER_UP_AD &&
        Popups().IsAvailableToOpen(UIElement::PowerUpAdPopup)) {
        powerUpAdButton->Show();
    }
}

bool UIManager::ShowRewardedPowerUpItemsPopup(ClawType type) {
    // These two claws have no reward to show. The caller has to go on by itself, since no
    // completion event will follow.
    if (type == ClawType::BasicClaw || type == ClawType::BalloonShooter) {
        return false;
    }
    ShowItemsPopup(MakeReward(engine::NameOf(type), ItemType::PowerUp, powerUpPictures.Get(type)), true);
    return true;
}

void UIManager::ShowPowerUpCounts() {
    powerUpPanel->UpdatePowerUpsTurnsAmount(Saved().StoreData().GetClawPowerUpData());
    // Has to come after the counts, because a button can only be tapped if its amount is above 0.
    powerUpPanel->ToggleAllButtonsInteraction(true);
    powerUpPanel->PulsateButtons();
}

void UIManager::HandleAdPopupReward(UIElement popupType, bool) {
    // Without an amount for this popup, nothing is granted. The flag for the fallback plays no
    // part here: the reward is the same either way.
    const std::optional<int> amount = Popups().FindAdPopupReward(popupType);
    if (amount && popupType == UIElement::EnergyAdPopup) {
        ReceiveEnergy(*amount);
    } else if (amount && popupType == UIElement::PowerUpAdPopup) {
        ReceivePowerUp(*amount);
    }
}

void UIManager::ReceiveEnergy(int amount) {
    SavedData::AreaEnergy& energy = Saved().HubData().energy;
    energy.SetEnergy(energy.Energy() + static_cast<float>(amount));
    // Lets the power-up offer come back the next time turns run low.
    hasShownPowerUpAd = false;
    ShowItemsPopup(MakeReward("RewardedBonusEnergy", ItemType::BonusEnergy, energyPicture), true);
    EnergyPopupRewardObtained.Raise(amount);
}

void UIManager::ReceivePowerUp(int amount) {
    hasShownPowerUpAd = true;
    // Saved before the popup opens, because the panel reads its counts from the saved data when
    // the reward lands there.
    Saved().StoreData().AddClawPowerUp(adLockedPowerUpType, amount);
    FindBattery()->ShowSavedEnergy();  // what still flies there gives way to the reward
    ShowRewardedPowerUpItemsPopup(adLockedPowerUpType);
    PowerUpPopupRewardObtained.Raise();
    powerUpAdButton->Hide();
}

void UIManager::ProcessActionsOnPopupOpening(UIElement popupType, float fadeAlpha, bool isFallbackEnabled) {
    UIManagerBase::ProcessActionsOnPopupOpening(popupType, fadeAlpha, isFallbackEnabled);
    // In the fallback coins pay instead of an ad, so the player gets to see how many there are.
    if (popupType == UIElement::EnergyAdPopup && isFallbackEnabled) {
        Bars().UpdateAndShowBar(Shared::BarTypes::Coins, Saved().PlayerData().Coins(), false);
    }
}

void UIManager::ProcessActionsOnPopupClosed(UIElement popupType, bool hasPressedCloseButton,
                                            bool isFallbackEnabled) {
    UIManagerBase::ProcessActionsOnPopupClosed(popupType, hasPressedCloseButton, isFallbackEnabled);
    if (popupType == UIElement::EnergyAdPopup && hasPressedCloseButton) {
        // Raised only for the close button; a reward is announced by EnergyPopupRewardObtained
        // instead.
        EnergyPopupClosed.Raise();
    }
    // Done for every popup, including those that never showed the bar.
    Bars().HideBar(Shared::BarTypes::Coins);
}

}  // namespace ClawMinigame
