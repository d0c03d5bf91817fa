#pragma once

#include "engine/base/Curve.h"
#include "engine/base/Subscriptions.h"
#include "engine/interface/ScrollView.h"
#include "game/DressUp/Interface/ClothCategoryTabButton.h"
#include "game/Enums/CharType.h"
#include "game/Sound/Data/UISounds.h"

namespace DressUp {

/// The column of tabs. It shows five of the twelve, always whole ones: arrows and fingers pull it along, and
/// when it is let go it moves on to the next. Babies have three tabs, and nothing to pull.
class CategorySectionController : public engine::Component {
public:
    void Init(engine::AssetRef<Sound::UISoundsPackData> newSoundsPack, Enums::CharType form);

    /// Where one looks for a sort: its tab, or the arrow behind which that waits.
    Shared::BaseUIButton& WayTo(ClothCategory category) const;

    const std::vector<engine::Ref<ClothCategoryTabButton>>& Tabs() const { return clothesTabButtons; }

    FIELDS(CategorySectionController, engine::Component, arrowUp, arrowDown, scrollRect, clothesTabButtons,
           buttonAnimationCurve)

protected:
    void OnEnabled() override;
    void OnDisabled() override { subscriptions.End(); }

private:
    void Update() override;
    void Scroll(int newDirection);
    void HandleScroll(engine::Vec2 position);
    void SnapToTab();
    void ShowTabsOfBabies();

    engine::Ref<Shared::BaseUIButton> arrowUp;
    engine::Ref<Shared::BaseUIButton> arrowDown;
    engine::Ref<engine::ScrollView> scrollRect;
    std::vector<engine::Ref<ClothCategoryTabButton>> clothesTabButtons;  // from above, one for each category
    engine::Curve buttonAnimationCurve;  // a tab's size by how far it is in view

    engine::AssetRef<Sound::UISoundsPackData> soundsPack;
    engine::Subscriptions subscriptions;
    int direction = 0;         // in which an arrow pulls
    float viewIndexValue = 0;  // how many tabs are above the view
    bool isSnapping = false;
};

}  // namespace DressUp
