/*
 * Takes a box from its closed state to its opening. Init fills it and starts an endless loop on
 * its scale, and a price above 0 also brings the tag, whose colour and beckoning follow the
 * player's materials. Open stops the loop and starts the unboxing. The toy comes out when the
 * visual raises Burst, so Hide has to subscribe before that.
 */
#include "game/HubArea/Toys/GiftBox.h"

#include "game/HubArea/Effects/Beckon.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"

namespace HubArea::Toys {

using engine::Ease;
using engine::Loop;

namespace {

// Shared by box and tag, so that both swing at the same pace, the tag 0.1 seconds behind.
constexpr float IDLE_ANIMATION_DURATION = 1.05f;

}  // namespace

void GiftBox::Init(Enums::ToyType newType, int newPrice,
                   const DynamicGiftbox::GiftBoxVisualPattern& pattern) {
    type = newType;
    price = newPrice;
    amountDisplay->SetText(std::to_string(price));
    visual->ApplyPattern(pattern);
    visual->InitializeGiftBox();
    // DreamOfClaw switches the jar on, and its waking up switches it off again.
    jar->WokeUp.Subscribe(this, [this] { jar->Owner().SetActive(false); });
    PlayIdleAnimation();
    priceTagPivot->Parent()->Owner().SetActive(price > 0);
    tagCollider->SetEnabled(price > 0);
    if (price > 0) {
        PlayPriceTagAnimation();
        UpdatePriceTagVisuals();
    }
}

void GiftBox::PlayIdleAnimation() {
    constexpr float IDLE_ANIMATION_SCALE = 1.025f;
    // The endless loop may still run, and a touch may have left another scale. Without the reset
    // the new loop would swing from there.
    ScalableTransform().KillTweens();
    ScalableTransform().SetScale(1);
    ScalableTransform()
        .TweenScale(IDLE_ANIMATION_SCALE, IDLE_ANIMATION_DURATION)
        .SetEase(Ease::InOutSine)
        .SetLoops(-1, Loop::Yoyo);
}

void GiftBox::PlayPriceTagAnimation() {
    constexpr engine::Vec3 PRICE_TAG_ROTATION{0, 0, -20};
    constexpr float PRICE_TAG_DELAY = 0.1f;
    priceTagPivot->TweenLocalEuler(PRICE_TAG_ROTATION, IDLE_ANIMATION_DURATION)
        .SetDelay(PRICE_TAG_DELAY)
        .SetEase(Ease::InOutSine)
        .SetLoops(-1, Loop::Yoyo);
}

bool GiftBox::IsAffordable() const {
    return !isOpened && SavedData::SavedDataManager::Instance().PlayerData().Materials() >= price;
}

bool GiftBox::DreamOfClaw() {
    const int materials = SavedData::SavedDataManager::Instance().PlayerData().Materials();
    jar->Owner().SetActive(true);
    // The casts keep the fraction: 30 materials for a price of 120 give 0.25, where integers would
    // give 0.
    jar->Show(static_cast<float>(materials) / static_cast<float>(price));
    return jar->DreamOfClaw();
}

void GiftBox::UpdatePriceTagVisuals() {
    const bool isAffordable = IsAffordable();
    priceTag->sprite = isAffordable ? greenTag : redTag;
    for (Beckon* each : priceTag->Owner().GetAllInChildren<Beckon>()) {
        each->SetEnabled(isAffordable);
    }
}

void GiftBox::Open() {
    isOpened = true;
    ScalableTransform().KillTweens();
    ToggleInteractableCollider(false);
    tagCollider->SetEnabled(false);
    priceTagPivot->Parent()->Owner().SetActive(false);
    jar->Owner().SetActive(false);
    visual->PlayUnboxAnimation(false);
}

void GiftBox::Hide(engine::Transform& toy) {
    constexpr float HEIGHT = 1.6f;
    constexpr float TIME_TO_RISE = 0.2f;
    constexpr float TIME_TO_GROW = 0.3f;
    toy.SetScale(0);
    visual->Burst.Subscribe(&toy, [&toy] {
        const engine::Vec3 up = toy.Rotation() * engine::Vec3(0, HEIGHT, 0);
        toy.TweenScale(1, TIME_TO_GROW).SetEase(Ease::OutBack);
        // Two yoyo loops lead up and down again, so the toy lands where it stood.
        toy.TweenPosition(toy.Position() + up, TIME_TO_RISE).SetEase(Ease::OutQuad).SetLoops(2, Loop::Yoyo);
    });
}

void GiftBox::PlayScaleUpAnimation() {
    if (!isOpened) {
        InteractableWorldObject::PlayScaleUpAnimation();
    }
}

void GiftBox::PlayScaleDownAnimation() {
    // OnScaleDownAnimationComplete starts the idle loop, which an opened box must not get back.
    if (!isOpened) {
        InteractableWorldObject::PlayScaleDownAnimation();
    }
}

}  // namespace HubArea::Toys
