/*
 * Ties the buttons, coin bar, popups and clothes panel of the dress-up room together. Clicks
 * travel outwards: a press on the save, clear or cloth button is raised as an event of this class
 * and then gets its click sound. State travels inwards, when the owner asks to show, hide or
 * refresh. InitClothesPanel has to come before UpdateClothButtons, which reads the outfit that was
 * kept there.
 */
#include "game/DressUp/Interface/UIManager.h"

#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Sound/Sounds.h"

namespace DressUp {

using Shared::BarTypes;
using Shared::UIElement;

void UIManager::OnCreated() {
    SceneUIManager::OnCreated();
    Buttons().SaveDataButton().Clicked.Subscribe(this, [this] {
        SaveButtonClicked.Raise();
        PlayClick();
    });
    Buttons().ClearDataButton().Clicked.Subscribe(this, [this] {
        ClearButtonClicked.Raise();
        PlayClick();
    });
    clothesPanelController->ClothButtonClicked.Subscribe(this, [this](ClothButton& button) {
        ClothButtonClicked.Raise(button);
        PlayClick();
    });
    clothesPanelController->TabChanged.Subscribe(this, [this] { PlayClick(); });
}

void UIManager::Init() {
    UIManagerBase::Init(0);
    Bars().Init(SoundsPack());
    Buttons().HideButtons();
}

void UIManager::InitClothesPanel(engine::AssetRef<SkinManagement::ClothCategoryRelationsData> relations,
                                 engine::AssetRef<ClothPricingData> pricing,
                                 const SkinManagement::DressUpSkinEditingManager& newOutfit,
                                 Enums::CharType form) {
    // Only the address is kept, so the outfit has to live as long as it is used here.
    outfit = &newOutfit;
    clothesPanelController->Init(std::move(relations), std::move(pricing), newOutfit, form, SoundsPack());
}

void UIManager::PlayClick() const {
    Sound::PlaySound(Sound::UISounds::Click, SoundsPack());
}

void UIManager::ShowUI() {
    SceneUIManager::ShowUI();
    clothesPanelController->Show();
    Bars().ShowBarPermanently(BarTypes::Coins);
    Buttons().ShowButtons();
}

// The exceptions in ignoredTypes reach the base class only; panel, bars and buttons are hidden
// whatever it holds.
void UIManager::HideUI(const std::vector<UIElement>& ignoredTypes) {
    SceneUIManager::HideUI(ignoredTypes);
    clothesPanelController->Hide();
    Bars().Toggle(false);
    Buttons().HideButtons();
}

void UIManager::UpdateClothButtons() {
    clothesPanelController->UpdateClothButtons();
    // With nothing selected there is nothing to clear, so the button stays locked until a later
    // call finds a cloth selected.
    Buttons().ClearDataButton().SetInteractable(!outfit->SelectedClothes().IsEmpty());
}

// ---- Popups

ClothesHintPopup& UIManager::HintPopup() const {
    return *Popups().FindPopup<ClothesHintPopup>(UIElement::ClothesHintPopup);
}

void UIManager::TryOpenClothHintPopup(const ClothData& cloth) {
    HintPopup().SetCloth(cloth);
    Popups().TryOpenPopup(UIElement::ClothesHintPopup);
}

engine::Event<void()>& UIManager::ClothesHintConfirmed() const {
    return HintPopup().ConfirmButtonClicked;
}

void UIManager::HandleAdPopupReward(UIElement popupType, bool) {
    // Without an amount, or for a popup other than the coins one, no coins are added. With 40
    // coins and a reward of 10, 50 is stored first, and the bar is then given the stored total.
    const std::optional<int> amount = Popups().FindAdPopupReward(popupType);
    if (popupType == UIElement::CoinsAdPopup && amount) {
        SavedData::PlayerDataManager& player = SavedData::SavedDataManager::Instance().PlayerData();
        player.SetCoins(player.Coins() + *amount);
        Bars().UpdateAndShowBar(BarTypes::Coins, player.Coins(), true);
    }
}

}  // namespace DressUp
