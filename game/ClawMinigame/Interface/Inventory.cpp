/*
 * Scales the window of prizes in and out together with a fade, and keeps one item for each entry
 * of the data. TryToggle leads to Show or Hide, and the objects are switched off only once their
 * closing tweens have ended. Amounts can change while the window is closed; Show then lets the
 * items present them.
 */
#include "game/ClawMinigame/Interface/Inventory.h"

namespace ClawMinigame {

using engine::Ease;

namespace {

constexpr float SHOW_TIME = 0.45f;
constexpr float FADE_TIME = SHOW_TIME / 2;

}  // namespace

void Inventory::OnCreated() {
    closeButton->Clicked.Subscribe(this, [this] { CloseButtonClicked.Raise(); });
}

bool Inventory::TryToggle(bool isShown) {
    // Refusing here keeps Show and Hide from starting on a half-scaled window; false tells the
    // caller that nothing was begun.
    if (baseTransform->IsTweening()) {
        return false;
    }
    isShown ? Show() : Hide();
    return true;
}

void Inventory::Show() {
    baseTransform->Owner().SetActive(true);
    baseTransform->SetScale(0);
    baseTransform->TweenScale(1, SHOW_TIME).SetEase(Ease::OutBack);
    scrollView->SetNormalizedPosition({0, 1});
    fade->KillTweens();
    fade->color = engine::CLEAR;
    fade->Owner().SetActive(true);
    fade->TweenColor(fadeColor, FADE_TIME);
    for (const auto& each : items) {
        each->PlayShakeAnimation();
    }
}

void Inventory::Hide() {
    baseTransform->TweenScale(0, SHOW_TIME).SetEase(Ease::InBack).OnComplete(this, [this] {
        baseTransform->Owner().SetActive(false);
    });
    fade->KillTweens();
    fade->TweenColor(engine::CLEAR, FADE_TIME).OnComplete(this, [this] { fade->Owner().SetActive(false); });
    for (const auto& each : items) {
        each->HideIcons();
    }
}

void Inventory::UpdateItemsData(const std::vector<InventoryItemData>& data) {
    // The index ties an entry to its item, so entries must keep their order: an existing item gets
    // a new amount but no new graphic. With 3 items and 5 entries, 0 to 2 are updated, 3 and 4
    // created.
    for (size_t i = 0; i < data.size(); ++i) {
        if (i == items.size()) {
            items.emplace_back(itemPrefab->Copy<InventoryItem>(&scrollView->content->Owner()));
            items[i]->SetData(data[i].graphicData, data[i].TotalAmount());
        } else {
            items[i]->SetAmount(data[i].TotalAmount());
        }
    }
}

}  // namespace ClawMinigame
