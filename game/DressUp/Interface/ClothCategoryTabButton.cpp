/*
 * Shows on a tab whether its sort is chosen and what the player has of it, two things that are set
 * independently of each other.
 */
#include "game/DressUp/Interface/ClothCategoryTabButton.h"

namespace DressUp {

void ClothCategoryTabButton::OnCreated() {
    BaseUIButton::OnCreated();
    // Has to be kept before ShowStock first replaces it.
    usualSprite = garment->sprite;
}

void ClothCategoryTabButton::SetChosen(bool isChosen) {
    SetInteractable(!isChosen);
    chosenDisc->SetActive(isChosen);
    if (isChosen) {
        sleeper->PlayOnce("WakesUp", "Awake");
    } else if (!sleeper->IsPlaying("Snores")) {
        sleeper->Play("Snores", true);
    }
}

void ClothCategoryTabButton::ShowStock(const ClothData* cloth) {
    constexpr float PALE = 0.5f;
    garment->sprite = cloth ? engine::Assets::Load<engine::Texture>(cloth->iconPath) : usualSprite;
    garment->color.a = cloth ? 1 : PALE;
    sleeper->Owner().SetActive(!cloth);
}

}  // namespace DressUp
