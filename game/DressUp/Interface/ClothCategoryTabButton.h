#pragma once

#include "game/Shared/Interface/Buttons/BaseUIButton.h"
#include "game/SkinManagement/DressUp/ClothCategoryRelationsData.h"

namespace DressUp {

using SkinManagement::ClothCategory;

/// Leads to one sort of clothes. The chosen one lies on a bright disc and takes no taps.
class ClothCategoryTabButton : public Shared::BaseUIButton {
public:
    ClothCategory Category() const { return category; }
    /// The picture's; the button itself keeps its place.
    void SetScale(float scale) { image->GetTransform().SetScale({scale, scale, 1}); }
    /// Its garment hops when it is.
    void SetChosen(bool isChosen);
    /// Pale when there is nothing of this sort to put on.
    void ShowStock(bool hasSome) { garment->color.a = hasSome ? 1.0f : 0.4f; }

    FIELDS(ClothCategoryTabButton, Shared::BaseUIButton, category, image, chosenDisc, garment)

private:
    ClothCategory category{};
    engine::Ref<engine::Image> image;  // the disc, with all that lies on it
    engine::Ref<engine::Object> chosenDisc;
    engine::Ref<engine::Image> garment;
};

inline void ClothCategoryTabButton::SetChosen(bool isChosen) {
    constexpr float HEIGHT = 26;
    constexpr float TIME = 0.14f;
    SetInteractable(!isChosen);
    chosenDisc->SetActive(isChosen);
    engine::RectTransform& place = garment->GetRect();
    place.KillTweens();
    place.SetAnchoredY(0);
    if (isChosen) {
        place.TweenAnchored(1, HEIGHT, TIME).SetEase(engine::Ease::OutQuad).SetLoops(2, engine::Loop::Yoyo);
    }
}

}  // namespace DressUp
