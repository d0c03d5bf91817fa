#pragma once

#include "engine/interface/Text.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "game/DressUp/Interface/ClothWearer.h"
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
    /// Neighbours on the shelf have different ones.
    void ChooseCapsule(size_t number);
    /// It pops up with its new cloth.
    void SetData(engine::AssetRef<ClothData> newCloth, ClothButtonState newState, int newPrice, int amount);
    void UpdateState(ClothButtonState newState, int amount);
    /// The cloth ducks into its capsule and looks out again: it is not to be had yet.
    void PlayShyAnimation();
    /// Of who wears it, when the player can't pay another one.
    void PlayRefusal() { wearer->PlayRefusal(); }
    /// Lets the picture go.
    void ClearData();

    const ClothData& Cloth() const { return *cloth; }
    const engine::AssetRef<ClothData>& SharedCloth() const { return cloth; }
    ClothButtonState State() const { return state; }
    int Price() const { return price; }

    FIELDS(ClothButton, Shared::BaseUIButton, equipedSprite, removeIcon, shine, tint, capsule, capsules,
           amountLabelElement, amountLabel, coinsButtonElement, priceLabel, clothPlace, clothRenderer, wearer,
           ownSize)

private:
    void LetCapsuleLive();
    void ShowWholeCloth();
    /// What the player has is larger than what is only dreamt of, and that looks out of its capsule.
    float ClothSize() const { return state == ClothButtonState::Locked ? 0.74f : ownSize; }
    float ClothHeight() const { return state == ClothButtonState::Locked ? 32 : 0; }

    engine::Ref<engine::Object> equipedSprite;
    engine::Ref<engine::Object> removeIcon;
    engine::Ref<engine::Object> shine;             // behind what the player has
    engine::Ref<engine::Object> tint;              // behind what can't be worn yet
    engine::Ref<engine::SkeletonGraphic> capsule;  // keeps what the player has never had
    std::vector<std::string> capsules;             // names of its skins, and of what each does
    engine::Ref<engine::Object> amountLabelElement;
    engine::Ref<engine::Text> amountLabel;
    engine::Ref<engine::Object> coinsButtonElement;  // the price tag
    engine::Ref<engine::Text> priceLabel;
    engine::Ref<engine::RectTransform> clothPlace;  // moves the picture
    engine::Ref<engine::Image> clothRenderer;
    engine::Ref<ClothWearer> wearer;  // stands there instead when all of them are worn
    float ownSize = 1;                // of the picture of what the player has

    engine::AssetRef<ClothData> cloth;
    ClothButtonState state{};
    int price = 0;
    std::string chosenCapsule;
};

}  // namespace DressUp
