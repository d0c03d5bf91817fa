/*
 * Turns the scroll position into a count of tabs above the view, and sizes the tabs by it. A held
 * arrow sets the speed in each Update. Once arrows and fingers have let go and the speed has
 * dropped, Update moves the column on to the nearest whole tab.
 */
#include "game/DressUp/Interface/CategorySectionController.h"

#include "engine/base/Time.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/CollectionExtensions.h"

namespace DressUp {

namespace {

constexpr float CATEGORIES_PER_VIEW = 5;
// Twelve tabs less the five in view.
constexpr float VIEWS_COUNT = 7;  // the tabs beyond those that are seen

}  // namespace

void CategorySectionController::Init(engine::AssetRef<Sound::UISoundsPackData> newSoundsPack,
                                     Enums::CharType form) {
    soundsPack = std::move(newSoundsPack);
    if (form == Enums::CharType::Blob) {
        ShowTabsOfBabies();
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
        // The scroll view is off, so the size is set here and not left to scrolling.
        tab->SetScale(1);
    }
}

Shared::BaseUIButton& CategorySectionController::WayTo(ClothCategory category) const {
    constexpr float HIDDEN_PART = 0.5f;
    const auto tab = std::ranges::find(clothesTabButtons, category, &ClothCategoryTabButton::Category);
    // With two tabs above the view, tab 1 is at -1 and leads to arrowUp, tab 6 at 4 is itself in
    // view, and tab 7 at 5 leads to arrowDown. A tab that is half hidden still counts as seen.
    const float place = static_cast<float>(tab - clothesTabButtons.begin()) - viewIndexValue;
    if (place < -HIDDEN_PART) {
        return *arrowUp;
    }
    return place > CATEGORIES_PER_VIEW - HIDDEN_PART ? *arrowDown : static_cast<Shared::BaseUIButton&>(**tab);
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
    // The position is 1 at the top and 0 at the bottom, which gives 0 to 7 tabs above the view.
    viewIndexValue = (1 - position.y) * VIEWS_COUNT;
    for (size_t i = 0; i < clothesTabButtons.size(); ++i) {
        const float tab = static_cast<float>(i);
        // The first factor fades tabs at the lower edge, the second those at the upper. At 2.25,
        // tab 2 gets 0.75, tabs 3 to 6 get 1 and tab 7 gets 0.25.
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
    // A held arrow goes before everything else and sets the speed anew in each frame, so the pull
    // does not die down.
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
    constexpr float SNAP_STEP = 0.005f;  // of the whole way, in a sixtieth of a second
    constexpr float CLOSE = 0.01f;
    const float tab = std::nearbyint(viewIndexValue);
    const float place = scrollRect->NormalizedPosition().y;
    // The reverse of the sum in HandleScroll: tab 2 lies at 1 - 2/7, about 0.714.
    const float wanted = 1 - tab / VIEWS_COUNT;
    scrollRect->velocity = {0, 0};
    if (std::abs(viewIndexValue - tab) <= CLOSE) {
        isSnapping = false;
    } else {
        // Grows with the length of the frame, so the pace is the same at any frame rate: a frame
        // of two STEPs moves 0.01. The clamp below keeps the last step from going past the tab.
        const float step = SNAP_STEP * engine::Time::Delta() / engine::Time::STEP;
        scrollRect->SetNormalizedPosition({0, place + std::clamp(wanted - place, -step, step)});
    }
}

}  // namespace DressUp
