#pragma once

#include "engine/interface/Text.h"
#include "game/Shared/Interface/Buttons/BaseUIButton.h"
#include "game/SkinManagement/DressUp/ClothData.h"

namespace DressUp {

using SkinManagement::ClothData;

/// What a tap on a cloth leads to.
enum class ClothButtonState {
    Locked,      // the player has never had one
    OutOfStock,  // others wear them all: one more can be bought
    Equipped,
    Available
};

/// One cloth on the shelf of the dress-up room.
class ClothButton : public Shared::BaseUIButton {
public:
    /// It pops up with its new cloth.
    void SetData(engine::AssetRef<ClothData> newCloth, ClothButtonState newState, int newPrice, int amount);
    void UpdateState(ClothButtonState newState, int amount);
    /// The cloth ducks into its capsule and looks out again: it is not to be had yet.
    void PlayShyAnimation();
    /// The cloth hops on its board, as if it wanted to be put on.
    void PlayCallAnimation();
    /// Lets the picture go.
    void ClearData();

    const ClothData& Cloth() const { return *cloth; }
    const engine::AssetRef<ClothData>& SharedCloth() const { return cloth; }
    ClothButtonState State() const { return state; }
    int Price() const { return price; }

    FIELDS(ClothButton, Shared::BaseUIButton, equipedSprite, removeIcon, questionMark, tint,
           amountLabelElement, amountLabel, coinsButtonElement, priceLabel, clothPlace, clothRenderer)

private:
    void ShowWholeCloth();
    /// What the player has is larger than what is only dreamt of.
    float ClothSize() const { return state == ClothButtonState::Locked ? 0.84f : 1; }

    engine::Ref<engine::Object> equipedSprite;
    engine::Ref<engine::Object> removeIcon;
    engine::Ref<engine::Object> questionMark;
    engine::Ref<engine::Object> tint;  // over what can't be worn yet
    engine::Ref<engine::Object> amountLabelElement;
    engine::Ref<engine::Text> amountLabel;
    engine::Ref<engine::Object> coinsButtonElement;  // the price tag
    engine::Ref<engine::Text> priceLabel;
    engine::Ref<engine::RectTransform> clothPlace;  // moves the picture
    engine::Ref<engine::Image> clothRenderer;

    engine::AssetRef<ClothData> cloth;
    ClothButtonState state{};
    int price = 0;
};

}  // namespace DressUp
