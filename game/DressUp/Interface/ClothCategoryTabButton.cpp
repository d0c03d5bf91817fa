#include "game/DressUp/Interface/ClothCategoryTabButton.h"

namespace DressUp {

using engine::Ease;

void ClothCategoryTabButton::OnCreated() {
    BaseUIButton::OnCreated();
    usualSprite = garment->sprite;
}

void ClothCategoryTabButton::SetChosen(bool isChosen) {
    constexpr float HEIGHT = 26;
    constexpr float TIME = 0.14f;
    SetInteractable(!isChosen);
    chosenDisc->SetActive(isChosen);
    PutGarmentBack();
    if (isChosen) {
        garment->GetRect()
            .TweenAnchored(1, HEIGHT, TIME)
            .SetEase(Ease::OutQuad)
            .SetLoops(2, engine::Loop::Yoyo);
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

void ClothCategoryTabButton::PlayCallAnimation() {
    constexpr float DEPTH = -14;
    constexpr float HEIGHT = 34;
    constexpr float SIZE = 1.3f;
    constexpr float ANGLE = 14;
    constexpr float TIME = 0.16f;
    constexpr int WAVES = 4;
    PutGarmentBack();
    engine::RectTransform& place = garment->GetRect();
    engine::TweenSequence::Make(&place)
        .Append(place.TweenAnchored(1, DEPTH, TIME).SetEase(Ease::OutQuad))
        .Append(place.TweenAnchored(1, HEIGHT, TIME).SetEase(Ease::OutQuad))
        .Join(place.TweenScale(SIZE, TIME).SetEase(Ease::OutBack))
        .Append(place.TweenLocalEuler({0, 0, ANGLE}, TIME))
        .Append(place.TweenLocalEuler({0, 0, -ANGLE}, TIME).SetLoops(WAVES, engine::Loop::Yoyo))
        .Append(place.TweenLocalEuler({0, 0, 0}, TIME))
        .Join(place.TweenAnchored(1, 0, TIME * 2).SetEase(Ease::OutBounce))
        .Join(place.TweenScale(1, TIME * 2));
}

void ClothCategoryTabButton::PutGarmentBack() {
    engine::RectTransform& place = garment->GetRect();
    place.KillTweens();
    place.SetAnchoredY(0);
    place.SetScale(1);
    place.SetLocalEuler({0, 0, 0});
}

}  // namespace DressUp
