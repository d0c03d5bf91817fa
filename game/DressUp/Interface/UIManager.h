/*
 * Offers the room's manager events for what was clicked, and calls that show, hide and refresh the
 * interface. Calls about clothes are handed on to the panel controller, so no list of clothes is
 * kept here. What is kept besides the panel is a borrowed outfit, set by InitClothesPanel.
 */
#pragma once

#include "game/DressUp/Interface/ButtonsManager.h"
#include "game/DressUp/Interface/ClothesHintPopup.h"
#include "game/DressUp/Interface/DressUpPanelController.h"
#include "game/Shared/Interface/UIManagerBase.h"

namespace DressUp {

/// The interface of the dress-up room. It tells what the player wants; the room's manager decides.
class UIManager
    : public Shared::SceneUIManager<Shared::PopupsManagerBase, ButtonsManager, Shared::BarsManagerBase> {
public:
    engine::Event<void()> SaveButtonClicked;
    engine::Event<void()> ClearButtonClicked;
    // Passes on the very button that was pressed, so a listener can tell which cloth is meant.
    engine::Event<void(ClothButton& button)> ClothButtonClicked;

    void Init();
    void InitClothesPanel(engine::AssetRef<SkinManagement::ClothCategoryRelationsData> relations,
                          engine::AssetRef<ClothPricingData> pricing,
                          const SkinManagement::DressUpSkinEditingManager& newOutfit, Enums::CharType form);

    void ShowUI() override;
    void HideUI(const std::vector<Shared::UIElement>& ignoredTypes = {}) override;

    void UpdateClothButtons();
    /// Something that the pet has taken off, from its place in the world.
    void TakeBack(const ClothData& cloth, ClothCategory category, engine::Vec3 from) {
        clothesPanelController->TakeBack(cloth, category, from);
    }
    void ReloadClothButtons() { clothesPanelController->ReloadClothButtons(); }
    void ClearClothesPanelData() { clothesPanelController->ClearData(); }

    void TryOpenClothHintPopup(const ClothData& cloth);
    // This is the popup's own event, so the popup has to exist before anyone subscribes.
    engine::Event<void()>& ClothesHintConfirmed() const;

    FIELDS(UIManager, SceneUIManager, clothesPanelController)

protected:
    void OnCreated() override;
    void HandleAdPopupReward(Shared::UIElement popupType, bool isFallbackEnabled) override;

private:
    ClothesHintPopup& HintPopup() const;
    void PlayClick() const;

    engine::Ref<DressUpPanelController> clothesPanelController;

    // Null until InitClothesPanel has run, and UpdateClothButtons has to wait for that. It is not
    // owned.
    const SkinManagement::DressUpSkinEditingManager* outfit = nullptr;
};

}  // namespace DressUp
