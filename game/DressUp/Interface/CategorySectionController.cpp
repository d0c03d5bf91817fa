#include "game/DressUp/Interface/CategorySectionController.h"

#include "game/Sound/Sounds.h"
#include "game/Utils/CollectionExtensions.h"

namespace DressUp {

namespace {

constexpr float CATEGORIES_PER_VIEW = 5;
constexpr float VIEWS_COUNT = 7;  // the tabs beyond those that are seen

}  // namespace

void CategorySectionController::Init(engine::AssetRef<Sound::UISoundsPackData> newSoundsPack,
                                     Enums::CharType form) {
    soundsPack = std::move(newSoundsPack);
    if (form == Enums::CharType::Blob) {
        ShowTabsOfBabies();
    } else {
        constexpr float PULSATE_TIME = 0.6f;
        HandleScroll({0, 1});
        arrowDown->PlayPulsateAnimation(0, PULSATE_TIME, true);
    }
}

void CategorySectionController::ShowTabsOfBabies() {
    static const std::vector<ClothCategory> CATEGORIES = {ClothCategory::Hat, ClothCategory::Clipper,
                                                          ClothCategory::Glasses};
    arrowUp->Owner().SetActive(false);
    arrowDown->Owner().SetActive(false);
    scrollRect->SetEnabled(false);
    for (const auto& tab : clothesTabButtons) {
        tab->Owner().SetActive(Utils::Contains(CATEGORIES, tab->Category()));
        tab->SetScale(1);
    }
}

ClothCategoryTabButton* CategorySectionController::FindInView(ClothCategory category) const {
    constexpr float HIDDEN_PART = 0.5f;
    for (size_t i = 0; i < clothesTabButtons.size(); ++i) {
        const engine::Ref<ClothCategoryTabButton>& tab = clothesTabButtons[i];
        const float place = static_cast<float>(i) - viewIndexValue;
        const bool isInView = !scrollRect->IsRunning() ||  // then all there are
                              (place > -HIDDEN_PART && place < CATEGORIES_PER_VIEW - HIDDEN_PART);
        if (tab->Category() == category && tab->Owner().IsActive() && isInView) {
            return tab.Get();
        }
    }
    return nullptr;
}

engine::Vec3 CategorySectionController::PlaceOf(ClothCategory category) const {
    if (const ClothCategoryTabButton* tab = FindInView(category)) {
        return tab->GetRect().WorldCentre();
    }
    const auto found = std::ranges::find(clothesTabButtons, category, &ClothCategoryTabButton::Category);
    const bool isAbove = static_cast<float>(found - clothesTabButtons.begin()) < viewIndexValue;
    return (isAbove ? arrowUp : arrowDown)->GetRect().WorldCentre();
}

void CategorySectionController::CallTo(ClothCategory category) {
    constexpr float PULSATE_TIME = 0.5f;
    for (size_t i = 0; i < clothesTabButtons.size(); ++i) {
        ClothCategoryTabButton& tab = *clothesTabButtons[i];
        if (tab.Category() != category || !tab.Owner().IsActive()) {
            continue;
        }
        const float above = static_cast<float>(i) - CATEGORIES_PER_VIEW + 1;
        if (above > 0) {
            scrollRect->SetNormalizedPosition({0, 1 - above / VIEWS_COUNT});
        }
        tab.PlayPulsateAnimation(0, PULSATE_TIME, true);
    }
}

void CategorySectionController::OnEnabled() {
    subscriptions.Add(arrowUp->PressedDown, this, [this] { Scroll(-1); });
    subscriptions.Add(arrowDown->PressedDown, this, [this] { Scroll(1); });
    subscriptions.Add(arrowUp->PressedUp, this, [this] { direction = 0; });
    subscriptions.Add(arrowDown->PressedUp, this, [this] { direction = 0; });
    subscriptions.Add(scrollRect->Scrolled, this, &CategorySectionController::HandleScroll);
}

void CategorySectionController::Scroll(int newDirection) {
    direction = newDirection;
    Sound::PlaySound(Sound::UISounds::Click, soundsPack);
}

void CategorySectionController::HandleScroll(engine::Vec2 position) {
    constexpr float AT_THE_END = 0.1f;
    viewIndexValue = (1 - position.y) * VIEWS_COUNT;
    arrowUp->SetInteractable(viewIndexValue > AT_THE_END);
    arrowDown->SetInteractable(viewIndexValue < VIEWS_COUNT - AT_THE_END);
    for (size_t i = 0; i < clothesTabButtons.size(); ++i) {
        const float tab = static_cast<float>(i);
        const float visibility = engine::Clamp01(viewIndexValue + CATEGORIES_PER_VIEW - tab) *
                                 (1 - engine::Clamp01(viewIndexValue - tab));
        clothesTabButtons[i]->SetScale(buttonAnimationCurve.At(visibility));
    }
}

void CategorySectionController::Update() {
    constexpr float SCROLL_SPEED = 650;
    constexpr float SLOW = 400;
    if (!scrollRect->IsRunning()) {
        return;
    }
    if (direction != 0) {
        isSnapping = false;
        scrollRect->velocity = {0, static_cast<float>(direction) * SCROLL_SPEED};
        return;
    }
    const float speed = std::abs(scrollRect->velocity.y);
    if (scrollRect->IsDragging()) {
        isSnapping = false;
    } else if (speed != 0 && speed < SLOW) {
        isSnapping = true;
    }
    if (isSnapping) {
        SnapToTab();
    }
}

void CategorySectionController::SnapToTab() {
    constexpr float SNAP_STEP = 0.005f;  // of the whole way, in a frame
    constexpr float CLOSE = 0.01f;
    const float tab = std::nearbyint(viewIndexValue);
    const float place = scrollRect->NormalizedPosition().y;
    const float wanted = 1 - tab / VIEWS_COUNT;
    scrollRect->velocity = {0, 0};
    if (std::abs(viewIndexValue - tab) <= CLOSE) {
        isSnapping = false;
    } else {
        scrollRect->SetNormalizedPosition({0, place + std::clamp(wanted - place, -SNAP_STEP, SNAP_STEP)});
    }
}

}  // namespace DressUp
