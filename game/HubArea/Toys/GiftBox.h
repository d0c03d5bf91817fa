#pragma once

#include "engine/colliders/RoundCollider.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "game/DynamicGiftbox/GiftBoxVisual.h"
#include "game/Enums/EnumsFwd.h"
#include "game/HubArea/House/CrystalJar.h"
#include "game/HubArea/Things/ForSale.h"

namespace HubArea::Toys {

/// The box in which a toy waits for its buyer, with a price tag. The toys manager places and opens it.
class GiftBox : public ForSale {
public:
    Enums::ToyType type{};  // what is in it
    int price = 0;          // in materials
    bool isOpened = false;

    /// Once. What is free has no tag.
    void Init(Enums::ToyType newType, int newPrice, const DynamicGiftbox::GiftBoxVisualPattern& pattern);

    /// Green when the player can pay, red otherwise.
    void UpdatePriceTagVisuals();
    bool IsAffordable() const;
    /// A jar hops out of it for that.
    bool DreamOfClaw() override;
    /// It swells, bursts and is gone.
    void Open();
    /// Nobody sees the toy until the box bursts. Then it jumps out.
    void Hide(engine::Transform& toy);
    engine::Event<void()>& Burst() { return visual->Burst; }
    DynamicGiftbox::GiftBoxVisual& Visual() const { return *visual; }

    float ScaleOnTouch() const override { return 1.1f; }
    void PlayScaleUpAnimation() override;
    void PlayScaleDownAnimation() override;

    FIELDS(GiftBox, ForSale, visual, priceTagPivot, tagCollider, amountDisplay, priceTag, greenTag, redTag,
           jar)

private:
    void OnScaleDownAnimationComplete() override { PlayIdleAnimation(); }
    void PlayIdleAnimation();
    void PlayPriceTagAnimation();

    engine::Ref<DynamicGiftbox::GiftBoxVisual> visual;
    engine::Ref<engine::Transform> priceTagPivot;      // swings, in an object that holds the whole tag
    engine::Ref<engine::CapsuleCollider> tagCollider;  // so that a tap on the price counts, too
    engine::Ref<engine::Text> amountDisplay;
    engine::Ref<engine::Image> priceTag;
    engine::AssetRef<engine::Texture> greenTag;
    engine::AssetRef<engine::Texture> redTag;
    engine::Ref<House::CrystalJar> jar;  // only seen while it dreams
};

}  // namespace HubArea::Toys
