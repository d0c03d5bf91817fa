#include "game/DressUp/Interface/DressUpPanelController.h"

#include "engine/base/Time.h"
#include "game/DressUp/Interface/ReturningCloth.h"
#include "game/SavedData/DressUpSharedDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Utils/CollectionExtensions.h"
#include "game/Utils/TempDataManager.h"

namespace DressUp {

using SkinManagement::ClothesDataContainer;

namespace {

constexpr float TIME_TO_FIRST_CALL = 4.5f;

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
    outfit = &newOutfit;
    categorySectionController->PutFirst(
        [this](ClothCategory category) { return FindOwnCloth(category).cloth != nullptr; });
    categorySectionController->Init(soundsPack, form);
    for (const auto& tab : categorySectionController->Tabs()) {
        tab->Clicked.Subscribe(this, [this, category = tab->Category()] { SelectCategory(category); });
    }
    shelf->ClothTaken.Subscribe(this, [this](ClothButton& button) {
        button.HideCloth();
        ClothCalled.Raise(button.Cloth());
    });
    heldCloth->DroppedOnPet.Subscribe(this, &DressUpPanelController::PutOn);
    heldCloth->DroppedElsewhere.Subscribe(this, &DressUpPanelController::TakeBack);
    AddClothButton(*newestCloth);
    while (clothButtons.size() < INITIAL_BUTTONS_COUNT) {
        AddClothButton(clothButtonPrefab->Copy<ClothButton>(otherClothes.Get()));
    }
    SelectCategory(FirstCategory());
    engine::RectTransform& rect = engine::RectOf(Owner());
    rect.SetAnchoredX(HiddenPlace());
}

// Who finds little of its own there believes that there is no more.
ClothCategory DressUpPanelController::FirstCategory() const {
    ClothCategory first = selectedCategory;
    std::ptrdiff_t most = 0;
    for (const auto& tab : categorySectionController->Tabs()) {
        const auto own =
            std::ranges::count_if(FindClothes(tab->Category()), IsOwn, &TempClothButtonData::state);
        if (tab->Owner().IsActive() && own > most) {
            first = tab->Category();
            most = own;
        }
    }
    return first;
}

void DressUpPanelController::AddClothButton(ClothButton& button) {
    button.Owner().SetActive(false);
    button.ChooseCapsule(clothButtons.size());
    button.Clicked.Subscribe(this, [this, &button] { ClothButtonClicked.Raise(button); });
    clothButtons.emplace_back(button);
}

// ---- The panel

float DressUpPanelController::HiddenPlace() const {
    constexpr float WIDTH_PADDING = 200;
    return engine::RectOf(Owner()).Size().x + WIDTH_PADDING;
}

void DressUpPanelController::Show() {
    constexpr float SHOW_ANIMATION_TIME = 0.5f;
    engine::RectTransform& rect = engine::RectOf(Owner());
    rect.KillTweens();
    rect.TweenAnchored(0, 0, SHOW_ANIMATION_TIME).SetEase(engine::Ease::OutSine);
    CallToNewestCloth();
    timeToCall = TIME_TO_FIRST_CALL;
}

// What was just won is why the player has come.
void DressUpPanelController::CallToNewestCloth() {
    const Utils::UnlockedCloth& newest = Utils::TempDataManager::Instance().latestUnlockedCloth;
    if (newest.iconPath.empty()) {
        return;
    }
    const auto category = clothCategoryRelationsData->GetCategory(newest.clothType);
    if (category && category != selectedCategory) {
        categorySectionController->CallTo(*category);
    }
}

void DressUpPanelController::Hide() {
    constexpr float HIDE_ANIMATION_TIME = 0.3f;
    timeToCall.reset();
    for (const auto& button : clothButtons) {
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
    for (const auto& button : clothButtons) {
        button->PlayAppearAnimation();
    }
    TabChanged.Raise();
    for (const auto& tab : categorySectionController->Tabs()) {
        tab->SetChosen(tab->Category() == category);
    }
    clothesPanel->SetAnchoredY(0);
    if (timeToCall) {
        timeToCall = TIME_TO_FIRST_CALL;
    }
}

// ---- Calls of what nobody wears

void DressUpPanelController::Update() {
    constexpr float TIME_TO_NEXT_CALL = 6.5f;
    if (timeToCall && (*timeToCall -= engine::Time::Delta()) <= 0) {
        timeToCall = TIME_TO_NEXT_CALL;
        CallToNextCloth();
    }
}

void DressUpPanelController::CallToNextCloth() {
    const auto& tabs = categorySectionController->Tabs();
    for (size_t i = 1; i <= tabs.size(); ++i) {
        const size_t caller = (lastCaller + i) % tabs.size();
        const ClothCategory category = tabs[caller]->Category();
        const TempClothButtonData own = FindOwnCloth(category);
        if (own.cloth && own.state == ClothButtonState::Available &&
            categorySectionController->FindInView(category)) {
            lastCaller = caller;
            PlayCall(*own.cloth, category);
            ClothCalled.Raise(*own.cloth);
            return;
        }
    }
    NothingCalled.Raise();
}

void DressUpPanelController::PlayCall(const ClothData& cloth, ClothCategory category) {
    if (ClothButton* button = FindButton(cloth)) {
        button->PlayCallAnimation();
    } else if (ClothCategoryTabButton* tab = categorySectionController->FindInView(category)) {
        tab->PlayCallAnimation();
    }
}

ClothButton* DressUpPanelController::FindButton(const ClothData& cloth) const {
    const auto found = std::ranges::find_if(clothButtons, [&](const auto& button) {
        return button->SharedCloth() && button->Cloth().itemName == cloth.itemName;
    });
    return found == clothButtons.end() ? nullptr : found->Get();
}

void DressUpPanelController::TakeBack(const engine::AssetRef<ClothData>& cloth, engine::Vec3 from) {
    const auto category = clothCategoryRelationsData->GetCategory(cloth->type);
    if (!category) {
        return;
    }
    const ClothButton* button = FindButton(*cloth);
    const engine::Vec3 to =
        button ? button->GetRect().WorldCentre() : categorySectionController->PlaceOf(*category);
    returningCloth->Copy<ReturningCloth>(Owner().Parent())
        .Return(*cloth, from, to, {this, [this, cloth, category] { PlayCall(*cloth, *category); }});
}

void DressUpPanelController::PutOn(const engine::AssetRef<ClothData>& cloth, engine::Vec3 from) {
    ClothButton* button = FindButton(*cloth);
    if (button && button->CanBePutOn()) {
        button->ShowWholeCloth();
        button->Clicked.Raise();
    } else {
        TakeBack(cloth, from);
    }
}

// ---- Clothes

void DressUpPanelController::ReloadClothButtons() {
    constexpr float HOP_TIME = 0.2f;
    std::vector<TempClothButtonData> clothes = FindClothes(selectedCategory);
    if (clothes.empty() || !IsOwn(clothes.front().state)) {
        clothes.insert(clothes.begin(), TempClothButtonData{});  // the large place stays free
    }
    while (clothButtons.size() < clothes.size()) {
        AddClothButton(clothButtonPrefab->Copy<ClothButton>(otherClothes.Get()));
    }
    for (size_t i = 0; i < clothButtons.size(); ++i) {
        if (i < clothes.size() && clothes[i].cloth) {
            const int amount = outfit->AmountLeft(clothes[i].cloth->itemName);
            if (clothButtons[i]->SharedCloth() != clothes[i].cloth) {
                clothButtons[i]->PlayPulsateAnimation(0, HOP_TIME, false);
            }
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
        tab->ShowStock(FindOwnCloth(tab->Category()).cloth.get());
    }
    if (timeToCall) {
        timeToCall = TIME_TO_FIRST_CALL;
    }
}

DressUpPanelController::TempClothButtonData DressUpPanelController::FindOwnCloth(
    ClothCategory category) const {
    TempClothButtonData own{};
    for (const TempClothButtonData& each : FindClothes(category)) {
        if (each.state == ClothButtonState::Available) {
            return each;
        }
        if (each.state == ClothButtonState::Equipped) {
            own = each;
        }
    }
    return own;
}

std::string DressUpPanelController::GetClothName(ClothCategory category) const {
    const auto& types = clothCategoryRelationsData->clothCategoryRelations.At(category);
    for (const auto& [type, clothId] : outfit->SelectedClothes()) {
        if (Utils::Contains(types, type)) {
            return clothId;
        }
    }
    return {};
}

ClothButtonState DressUpPanelController::GetButtonState(const std::string& clothId,
                                                        const std::string& wornId) const {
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
