#pragma once

#include "engine/interface/ScrollView.h"
#include "game/DressUp/Interface/ClothButton.h"
#include "game/DressUp/Interface/HeldCloth.h"

namespace DressUp {

/// The boards with the clothes. A finger pulls them up and down; what the player has it can also pull off
/// sideways.
class ClothesShelf : public engine::ScrollView {
public:
    engine::Event<void(ClothButton& button)> ClothTaken;

    void OnBeginDrag(engine::PointerEvent& event) override;

    FIELDS(ClothesShelf, engine::ScrollView, heldCloth)

private:
    engine::Ref<HeldCloth> heldCloth;
};

}  // namespace DressUp
