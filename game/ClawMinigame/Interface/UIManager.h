#pragma once

#include "game/ClawMinigame/Interface/ButtonsManager.h"
#include "game/ClawMinigame/Interface/EnergyCatcher.h"
#include "game/ClawMinigame/Interface/FramePanel.h"
#include "game/ClawMinigame/Interface/Inventory.h"
#include "game/ClawMinigame/Interface/InventoryButton.h"
#include "game/ClawMinigame/Interface/ItemPopup.h"
#include "game/ClawMinigame/Interface/PombitFigure.h"
#include "game/ClawMinigame/Interface/PowerUpAdButton.h"
#include "game/ClawMinigame/Interface/PowerUpPanel.h"
#include "game/Shared/Interface/UIManagerBase.h"
#include "game/Utils/HideableComponent.h"

namespace ClawMinigame {

class CameraController;
class GameConfig;

/// The interface of the claw machine. It tells the game manager what the player wants, and shows what the
/// manager tells it; it never calls the manager. Energy that was won or paid for is saved at once, and seen
/// in the battery when it arrives there.
class UIManager
    : public Shared::SceneUIManager<Shared::PopupsManagerBase, ButtonsManager, Shared::BarsManagerBase> {
public:
    engine::Event<void(Enums::Directions direction)> MoveButtonPressed;
    engine::Event<void()> MoveButtonReleased;
    engine::Event<void()> GrabButtonClicked;
    engine::Event<void()> HomeButtonClicked;
    /// The basic claw when the selected power-up was tapped.
    engine::Event<void(ClawType type)> PowerUpButtonClicked;
    engine::Event<void()> EnergyPopupClosed;
    engine::Event<void(int amount)> EnergyPopupRewardObtained;
    engine::Event<void()> PowerUpPopupRewardObtained;
    /// A prize or reward has reached its place: the claw, if it was a power-up from the machine.
    engine::Event<void(bool hasMovedOntoClaw, engine::Vec3 place)> ItemsPopupSequenceCompleted;

    /// When the scene is made.
    void Init(CameraController& newCamera, const IClawProperties& newClaw);
    /// When the content is there. The power-up is the one that an ad may pay for.
    void LateInit(const GameConfig& config, ClawType newAdLockedPowerUpType);
    void SetPanelSkin(const PanelSkinData& skin) { framePanel->SetSkin(skin); }
    void SetPanelWidth(engine::Vec3 leftWall, engine::Vec3 rightWall) {
        framePanel->SetWidth(leftWall, rightWall);
    }

    /// Once a frame, with the claw's place on the screen in pixels.
    void UpdateManually(float clawScreenX);
    void SetCurrentClaw(const IClawProperties& newClaw);

    // ---- A grab

    /// The callback comes when the machine's tint may go.
    void TryShowPombit(engine::Callback<void()> whenDecided) {
        pombit->TryShow(*claw, std::move(whenDecided));
    }
    void PlayPombitHappyAnimation() { pombit->PlayHappyAnimation(); }
    void ShowItemsPopup(const std::vector<CollectedItemData>& items, bool isObtainedAsReward);

    // ---- Inventory

    /// The newest first. What is still admired drops into the basket afterwards, and the rest with it.
    void UpdateInventoryButton(const std::vector<InventoryItemData>& items);
    void UpdateInventory(const std::vector<InventoryItemData>& items) {
        inventoryWindow->UpdateItemsData(items);
    }
    /// False when the window is not open.
    bool TryCloseInventory();
    /// Whether the inventory or a popup covers the machine.
    bool IsAnyWindowOpen() const { return isInventoryVisible || Popups().IsAnyPopupOpen(); }

    // ---- Buttons

    void ToggleButtonInteraction(ButtonType type, bool isOn) {
        Buttons().GetButton(type).SetInteractable(isOn);
    }
    void PlayButtonPulsate(ButtonType type);
    engine::RectTransform& GetButtonRectTransform(ButtonType type) const {
        return Buttons().GetButton(type).GetRect();
    }
    void ShowHintOverButton(ButtonType type);
    void HideHint() override;

    // ---- Power-ups

    void SetPowerUpRemainingTurnsCount(ClawType type, int amount) {
        powerUpPanel->SetPowerUpTurnsAmount(type, amount);
    }
    void SelectPowerUpButton(ClawType type) { powerUpPanel->SelectButton(type); }
    void TogglePowerUpButtonsInteraction(bool isOn) { powerUpPanel->ToggleAllButtonsInteraction(isOn); }
    /// After a grab, with the turns that the basic claw has left.
    void UpdatePowerUpAdButtonState(int basicClawTurns);
    /// False when there is nothing to show for this claw; then nothing is told in the end either.
    bool ShowRewardedPowerUpItemsPopup(ClawType type);
    /// Brings the counts of the panel up to date and lets its buttons be tapped.
    void ShowPowerUpCounts();

    FIELDS(UIManager, SceneUIManager, powerUpPanel, powerUpAdButton, itemPopup, energyCatcher,
           inventoryButton, inventoryWindow, hideableComponents, framePanel, pombit, clawSoundsPack,
           powerUpPictures, energyPicture)

protected:
    void OnCreated() override;
    void UpdateResizableAssetsBasedOnAspect() override;
    void HandleAdPopupReward(Shared::UIElement popupType, bool isFallbackEnabled) override;
    void ProcessActionsOnPopupOpening(Shared::UIElement popupType, float fadeAlpha,
                                      bool isFallbackEnabled) override;
    void ProcessActionsOnPopupClosed(Shared::UIElement popupType, bool hasPressedCloseButton,
                                     bool isFallbackEnabled) override;

private:
    void SubscribeToButtons();
    void PlayClick() const;
    void ToggleInventory();
    void OnItemsPopupSlotSequenceCompleted(ItemPopupSlotAction action, engine::Vec3 target);
    void FillBasket();
    void ReceiveEnergy(int amount);
    void ReceivePowerUp(int amount);
    void UpdateHideableComponents(float clawScreenX, float screenWidth);

    engine::Ref<PowerUpPanel> powerUpPanel;
    engine::Ref<PowerUpAdButton> powerUpAdButton;
    engine::Ref<ItemPopup> itemPopup;
    engine::Ref<EnergyCatcher> energyCatcher;
    engine::Ref<InventoryButton> inventoryButton;
    engine::Ref<Inventory> inventoryWindow;
    std::vector<engine::Ref<Utils::HideableComponent>> hideableComponents;  // give way to the claw
    engine::Ref<FramePanel> framePanel;
    engine::Ref<PombitFigure> pombit;
    engine::AssetRef<Sound::ClawUISoundsPackData> clawSoundsPack;
    PowerUpPictures powerUpPictures;
    engine::AssetRef<engine::Texture> energyPicture;

    engine::Ref<CameraController> camera;
    const IClawProperties* claw = nullptr;
    ClawType adLockedPowerUpType{};
    bool isInventoryVisible = false;
    std::vector<Shared::ItemGraphicData> onTheWayToBasket;
    bool hasShownPowerUpAd = false;  // since the last energy from an ad
    std::optional<ButtonType> buttonWithHint;
};

}  // namespace ClawMinigame
