/*
 * Fills the shelf for the chosen category and keeps its buttons and tabs up to date. Init stores
 * the data first and then selects a category, which makes FindClothes collect and sort the clothes
 * and ReloadClothButtons hand them to the buttons. UpdateClothButtons only refreshes states,
 * amounts and the tabs' pictures, without sorting. Buttons are reused from one category to the
 * next and added when there are too few. The wardrobe is read through the outfit and the saved
 * data; this class changes neither.
 */
#include "game/DressUp/Interface/DressUpPanelController.h"

#include "game/DressUp/Interface/ReturningCloth.h"
#include "game/SavedData/DressUpSharedDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Utils/CollectionExtensions.h"

namespace DressUp {

using SkinManagement::ClothesDataContainer;

namespace {

bool IsOwn(ClothButtonState state) {
    return state == ClothButtonState::Available || state == ClothButtonState::Equipped;
}

}  // namespace

void DressUpPanelController::Init(engine::AssetRef<SkinManagement::ClothCategoryRelationsData> newRelations,
                                  engine::AssetRef<ClothPricingData> newPricing,
                                  const SkinManagement::DressUpSkinEditingManager& newOutfit,
                                  Enums::CharType form,
                                  const engine::AssetRef<Sound::UISoundsPackData>& soundsPack) {
    constexpr size_t INITIAL_BUTTONS_COUNT = 11;
    clothCategoryRelationsData = std::move(newRelations);
    clothPricingData = std::move(newPricing);
    // Only a pointer is kept, so the outfit has to outlive the panel's use of it.
    outfit = &newOutfit;
    categorySectionController->Init(soundsPack, form);
    for (const auto& tab : categorySectionController->Tabs()) {
        tab->Clicked.Subscribe(this, [this, category = tab->Category()] {
            SelectCategory(category);
            TabChanged.Raise();
        });
    }
    // Must be the first one added: index 0 is the large place that ReloadClothButtons reserves.
    // Ten copies follow to make eleven.
    AddClothButton(*newestCloth);
    while (clothButtons.size() < INITIAL_BUTTONS_COUNT) {
        AddClothButton(clothButtonPrefab->Copy<ClothButton>(otherClothes.Get()));
    }
    SelectCategory(selectedCategory);
    engine::RectTransform& rect = engine::RectOf(Owner());
    rect.SetAnchoredX(HiddenPlace());
}

void DressUpPanelController::AddClothButton(ClothButton& button) {
    button.Owner().SetActive(false);
    button.ChooseCapsule(clothButtons.size());
    // The reference is to the button itself, not to its entry in the vector, so it stays good when
    // the vector grows.
    button.Clicked.Subscribe(this, [this, &button] { ClothButtonClicked.Raise(button); });
    clothButtons.emplace_back(button);
}

// ---- The panel

float DressUpPanelController::HiddenPlace() const {
    constexpr float WIDTH_PADDING = 200;
    // A panel 600 wide is hidden at 800, to the right of its open place at 0.
    return engine::RectOf(Owner()).Size().x + WIDTH_PADDING;
}

void DressUpPanelController::Show() {
    constexpr float SHOW_ANIMATION_TIME = 0.5f;
    engine::RectTransform& rect = engine::RectOf(Owner());
    // A slide that is still running would pull against the new one.
    rect.KillTweens();
    rect.TweenAnchored(0, 0, SHOW_ANIMATION_TIME).SetEase(engine::Ease::OutSine);
}

void DressUpPanelController::Hide() {
    constexpr float HIDE_ANIMATION_TIME = 0.3f;
    for (const auto& button : clothButtons) {
        // Show doesn't undo this.
        button->SetInteractable(false);
    }
    for (const auto& tab : categorySectionController->Tabs()) {
        tab->SetInteractable(false);
    }
    engine::RectTransform& rect = engine::RectOf(Owner());
    rect.KillTweens();
    rect.TweenAnchored(0, HiddenPlace(), HIDE_ANIMATION_TIME).SetEase(engine::Ease::InSine);
}

void DressUpPanelController::SelectCategory(ClothCategory category) {
    selectedCategory = category;
    ReloadClothButtons();
    for (const auto& tab : categorySectionController->Tabs()) {
        tab->SetChosen(tab->Category() == category);
    }
    // Another category starts at its top, whereas a plain reload leaves the scroll position alone.
    clothesPanel->SetAnchoredY(0);
}

// ---- Clothes

void DressUpPanelController::ReloadClothButtons() {
    std::vector<TempClothButtonData> clothes = FindClothes(selectedCategory);
    // With two locked clothes the list becomes empty, locked, locked: button 0 is hidden and the
    // others start at button 1.
    if (clothes.empty() || !IsOwn(clothes.front().state)) {
        clothes.insert(clothes.begin(), TempClothButtonData{});  // the large place stays free
    }
    while (clothButtons.size() < clothes.size()) {
        AddClothButton(clothButtonPrefab->Copy<ClothButton>(otherClothes.Get()));
    }
    for (size_t i = 0; i < clothButtons.size(); ++i) {
        // Buttons beyond the list and the one for the free place are emptied, so that
        // UpdateClothButtons skips them and TakeBack doesn't find them.
        if (i < clothes.size() && clothes[i].cloth) {
            const int amount = outfit->AmountLeft(clothes[i].cloth->itemName);
            clothButtons[i]->SetData(clothes[i].cloth, clothes[i].state, clothes[i].price, amount);
        } else {
            clothButtons[i]->ClearData();
            clothButtons[i]->Owner().SetActive(false);
        }
    }
}

std::vector<DressUpPanelController::TempClothButtonData> DressUpPanelController::FindClothes(
    ClothCategory category) const {
    std::vector<TempClothButtonData> found;
    const std::string wornId = GetClothName(category);
    for (const Enums::ClothType type : clothCategoryRelationsData->clothCategoryRelations.At(category)) {
        for (const auto& cloth : ClothesDataContainer::Current().GetClothesDataOfType(
                 type, SkinManagement::ClothDataFilterType::All)) {
            found.push_back({cloth, GetButtonState(cloth->itemName, wornId),
                             clothPricingData->PriceOf(*cloth, category)});
        }
    }
    const auto& everWon = SavedData::SavedDataManager::Instance().DressUpSharedData().GetUnlockedClothes();
    // Sorted downwards by three keys: own clothes, then those out of stock, then the locked;
    // within a group, a later place in everWon comes first. Of two own clothes at places 4 and 1,
    // the one at 4 leads. A cloth that isn't in the list counts as its size, and equal keys keep
    // the order in which they were found.
    std::ranges::stable_sort(found, std::greater<>(), [&](const TempClothButtonData& each) {
        const auto won =
            std::ranges::find(everWon, each.cloth->itemName, &SavedData::UnlockedClothData::type);
        return std::tuple(IsOwn(each.state), each.state == ClothButtonState::OutOfStock,
                          won - everWon.begin());
    });
    return found;
}

void DressUpPanelController::UpdateClothButtons() {
    const std::string wornId = GetClothName(selectedCategory);
    for (const auto& button : clothButtons) {
        if (button->SharedCloth()) {
            const std::string& clothId = button->Cloth().itemName;
            button->UpdateState(GetButtonState(clothId, wornId), outfit->AmountLeft(clothId));
        }
    }
    for (const auto& tab : categorySectionController->Tabs()) {
        // The raw pointer is good only during this call, since the reference it comes from is a
        // temporary.
        tab->ShowStock(FindOwnCloth(tab->Category()).get());
    }
}

engine::AssetRef<ClothData> DressUpPanelController::FindOwnCloth(ClothCategory category) const {
    const std::vector<TempClothButtonData> clothes = FindClothes(category);
    // Own clothes are sorted to the front, so if the first isn't one, there is none.
    return clothes.empty() || !IsOwn(clothes.front().state) ? nullptr : clothes.front().cloth;
}

void DressUpPanelController::TakeBack(const ClothData& cloth, ClothCategory category, engine::Vec3 from) {
    constexpr float BOUNCE_TIME = 0.12f;
    const auto button = std::ranges::find_if(clothButtons, [&cloth](const auto& each) {
        return each->SharedCloth() && each->Cloth().itemName == cloth.itemName;
    });
    // A cloth of another category has no button at the moment, so it flies to the way to its
    // category instead.
    Shared::BaseUIButton& home = button == clothButtons.end() ? categorySectionController->WayTo(category)
                                                              : static_cast<Shared::BaseUIButton&>(**button);
    // The copy hangs beside the panel, not inside it, and removes itself when it has arrived.
    returningCloth->Copy<ReturningCloth>(Owner().Parent())
        .Return(cloth, from, home.GetRect().WorldCentre(),
                {&home, [&home] { home.PlayPulsateAnimation(0, BOUNCE_TIME, false); }});
}

std::string DressUpPanelController::GetClothName(ClothCategory category) const {
    const auto& types = clothCategoryRelationsData->clothCategoryRelations.At(category);
    // A category can cover several types; the first selected cloth of any of them is taken.
    for (const auto& [type, clothId] : outfit->SelectedClothes()) {
        if (Utils::Contains(types, type)) {
            return clothId;
        }
    }
    return {};
}

ClothButtonState DressUpPanelController::GetButtonState(const std::string& clothId,
                                                        const std::string& wornId) const {
    // The order matters: the worn cloth may be the last one, with 0 left, and must still count as
    // Equipped, not as OutOfStock.
    if (clothId == wornId) {
        return ClothButtonState::Equipped;
    }
    if (!SavedData::SavedDataManager::Instance().DressUpSharedData().IsKnown(clothId)) {
        return ClothButtonState::Locked;
    }
    return outfit->AmountLeft(clothId) > 0 ? ClothButtonState::Available : ClothButtonState::OutOfStock;
}

void DressUpPanelController::ClearData() {
    for (const auto& button : clothButtons) {
        button->ClearData();
    }
}

}  // namespace DressUp
