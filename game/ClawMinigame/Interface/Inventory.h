#pragma once

#include "engine/content/Template.h"
#include "engine/interface/Image.h"
#include "engine/interface/ScrollView.h"
#include "game/ClawMinigame/Data/CollectedItemData.h"
#include "game/ClawMinigame/Interface/InventoryItem.h"
#include "game/Shared/Interface/Buttons/BaseUIButton.h"

namespace ClawMinigame {

/// The window with everything that was won in this visit. Its object stays on; the window in it comes and
/// goes.
class Inventory : public engine::Component {
public:
    engine::Event<void()> CloseButtonClicked;

    /// False while it is still on its way in or out.
    bool TryToggle(bool isShown);
    /// Each kind of prize keeps its place; new ones come behind.
    void UpdateItemsData(const std::vector<InventoryItemData>& data);

    FIELDS(Inventory, engine::Component, baseTransform, closeButton, scrollView, itemPrefab, fade, fadeColor)

protected:
    void OnCreated() override;

private:
    void Show();
    void Hide();

    engine::Ref<engine::RectTransform> baseTransform;  // the window
    engine::Ref<Shared::BaseUIButton> closeButton;
    engine::Ref<engine::ScrollView> scrollView;  // its content holds the prizes
    engine::AssetRef<engine::Template> itemPrefab;
    engine::Ref<engine::Image> fade;
    engine::Color fadeColor;

    std::vector<engine::Ref<InventoryItem>> items;
};

}  // namespace ClawMinigame
