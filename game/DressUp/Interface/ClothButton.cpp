/*
 * Shows one cloth and switches the pieces around its picture according to the state. SetData fills
 * the button and goes through UpdateState, which can also be called alone when only the state or
 * the amount has changed. The picture's size and height follow from the state, so the state has to
 * be set before ShowWholeCloth and the animations run.
 */
#include "game/DressUp/Interface/ClothButton.h"

namespace DressUp {

void ClothButton::ChooseCapsule(size_t number) {
    // The remainder wraps the number round: with 3 names, button 4 gets capsules[1]. The list must
    // not be empty.
    chosenCapsule = capsules[number % capsules.size()];
    capsule->GetSkeleton().SetSkin(chosenCapsule);
}

void ClothButton::SetData(engine::AssetRef<ClothData> newCloth, ClothButtonState newState, int newPrice,
                          int amount) {
    cloth = std::move(newCloth);
    Owner().SetName(cloth->itemName);
    clothRenderer->sprite = engine::Assets::Load<engine::Texture>(cloth->iconPath);
    engine::RectTransform& icon = engine::RectOf(clothRenderer->Owner());
    icon.SetSize(cloth->iconSize);
    icon.SetLocalPosition({cloth->iconPosition, 0});
    price = newPrice;
    priceLabel->SetText(std::to_string(price));
    wearer->Hide();  // it still wears what was here before
    UpdateState(newState, amount);
    ShowWholeCloth();
    LetCapsuleLive();
    Owner().SetActive(true);
    PlayAppearAnimation();
}

void ClothButton::UpdateState(ClothButtonState newState, int amount) {
    constexpr int MAX_AMOUNT = 99;
    using enum ClothButtonState;
    state = newState;
    equipedSprite->SetActive(state == Equipped);
    removeIcon->SetActive(state == Equipped);
    shine->SetActive(state == Available);
    capsule->Owner().SetActive(state == Locked);
    coinsButtonElement->SetActive(state == OutOfStock);
    amountLabelElement->SetActive(amount > 0 && (state == OutOfStock || state == Available));
    tint->SetActive(state == Locked || state == OutOfStock);
    amountLabel->SetText(std::to_string(std::min(amount, MAX_AMOUNT)));
    // A wearer that is already shown is left alone, so repeated updates don't start it anew. That
    // is why SetData has to hide it before it gets here.
    if (state != OutOfStock) {
        wearer->Hide();
    } else if (!wearer->IsShown()) {
        wearer->TryShow(*cloth);
    }
    // TryShow may find nobody to show, and then the picture itself stays visible.
    clothRenderer->Owner().SetActive(!wearer->IsShown());
}

void ClothButton::ShowWholeCloth() {
    clothPlace->KillTweens();
    clothPlace->SetScale(ClothSize());
    clothPlace->SetAnchoredY(ClothHeight());
}

void ClothButton::LetCapsuleLive() {
    constexpr float PEEP_HEIGHT = 16;
    constexpr float PEEP_TIME = 0.3f;
    const engine::TrackEntryPtr life = capsule->Play(chosenCapsule, true);
    life->BeginAnywhere();
    // Every Reached puts the picture back first, then lets it peep once: a locked one rises from
    // 32 to 48, and the second loop brings it down again.
    life->Reached.Subscribe(this, [this](const std::string&) {
        ShowWholeCloth();
        clothPlace->TweenAnchored(1, ClothHeight() + PEEP_HEIGHT, PEEP_TIME)
            .SetEase(engine::Ease::OutBack)
            .SetLoops(2, engine::Loop::Yoyo);
    });
}

void ClothButton::PlayShyAnimation() {
    constexpr float DEPTH = -56;
    constexpr float SMALL = 0.3f;
    constexpr float IN_TIME = 0.22f;
    constexpr float HIDDEN_TIME = 0.45f;
    constexpr float OUT_TIME = 0.4f;
    ShowWholeCloth();
    // Tapped takes the place of the looping animation, so that one has to be started again at its
    // end.
    capsule->Play("Tapped")->Completed.Subscribe(this, [this] { LetCapsuleLive(); });
    engine::TweenSequence::Make(clothPlace.Get())
        .Append(clothPlace->TweenAnchored(1, DEPTH, IN_TIME).SetEase(engine::Ease::InBack))
        .Join(clothPlace->TweenScale(SMALL, IN_TIME).SetEase(engine::Ease::InQuad))
        .AppendDelay(HIDDEN_TIME)
        .Append(clothPlace->TweenAnchored(1, ClothHeight(), OUT_TIME).SetEase(engine::Ease::OutBack))
        .Join(clothPlace->TweenScale(ClothSize(), OUT_TIME).SetEase(engine::Ease::OutBack));
}

void ClothButton::ClearData() {
    // After this Cloth() has nothing to refer to; check SharedCloth() first.
    cloth = nullptr;
    clothRenderer->sprite = nullptr;
}

}  // namespace DressUp
