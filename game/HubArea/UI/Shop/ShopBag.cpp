#include "game/HubArea/UI/Shop/ShopBag.h"

#include "game/Sound/Sounds.h"

namespace HubArea {

using engine::Ease;

namespace {

constexpr engine::Vec2 INSIDE{0, -60};  // where the bag hides a thing

}  // namespace

void ShopBag::Init() {
    for (const auto& item : items) {
        places.push_back(item->GetRect().AnchoredPosition());
    }
    Clear();
}

void ShopBag::Clear() {
    coming.Kill();
    flyingItem->Owner().SetActive(false);
    wrapping->Owner().SetActive(false);
    pet->Owner().SetActive(false);
    thought->Owner().SetActive(false);
    filled.clear();
    for (size_t i = 0; i < items.size(); ++i) {
        items[i]->GetRect().KillTweens();
        items[i]->GetRect().SetAnchoredPosition(places[i]);
        items[i]->Owner().SetActive(false);
    }
}

void ShopBag::AddItem(const Shared::ItemGraphicData& picture, const std::string& scene, engine::Vec3 shelf) {
    constexpr float COMING_TIME = 0.35f;
    constexpr float DROP_TIME = 0.3f;
    constexpr int HORIZONTAL = 0;
    EndScene();
    size_t place = items.size() - filled.size() - 1;
    if (filled.size() == items.size()) {  // the oldest makes room
        place = filled.front();
        filled.pop_front();
        items[place]->GetRect().TweenAnchored(INSIDE, DROP_TIME).SetEase(Ease::InBack);
    }
    filled.push_back(place);

    engine::RectTransform& flying = flyingItem->GetRect();
    flyingItem->Owner().SetActive(true);
    flyingItem->SetGraphic(picture);
    flying.KillTweens();
    flying.SetAnchoredX(flying.Parent()->ToLocal(shelf).x);
    coming = flying.TweenAnchored(HORIZONTAL, 0, COMING_TIME).SetEase(Ease::InOutSine);

    auto* figure = dynamic_cast<engine::SkeletonGraphic*>(flyingItem->VisibleGraphic());
    const std::string own = scene + picture.skinName.substr(picture.skinName.find('/') + 1);
    const engine::TrackEntryPtr played =
        figure ? figure->Play(figure->Data()->FindAnimation(own) ? own : scene) : nullptr;
    if (!played) {
        EndScene();
        return;
    }
    played->Reached.Subscribe(this, [this](const std::string& event) {
        if (event == "swallow") {
            Swallow();
        } else if (event == "awake") {
            pet->Owner().SetActive(true);
            pet->GetSkeleton().SetSkin(flyingItem->Data().skinName);
            pet->Play("IntoBag");
        } else if (event == "hello") {
            Sound::PlaySound(Sound::CharacterSounds::BlobHappy, soundsPack);
        } else if (event == "dreamsOfGrowing") {
            DreamOfGrowing();
        } else if (event == "snore") {
            Sound::PlaySound(Sound::CharacterSounds::BlobSleep, soundsPack);
        } else if (wrapping->Data()->FindAnimation(event)) {
            wrapping->Owner().SetActive(true);
            wrapping->Play(event);
        }
    });
    played->Completed.Subscribe(this, &ShopBag::EndScene);
}

void ShopBag::ExpectTwin(bool isThere) {
    twins.back()->fill = isThere ? engine::CLEAR : missingTwinColor;
}

void ShopBag::DreamOfGrowing() {
    constexpr float TIME = 0.3f;
    constexpr float SHOWN_TIME = 1.3f;
    thought->Owner().SetActive(true);
    grownUp->GetSkeleton().SetSkin(flyingItem->Data().skinName);
    grownUp->Play("Cheer", true);
    for (const auto& twin : twins) {
        twin->GetSkeleton().SetSkin(flyingItem->Data().skinName);
        twin->Play("Cheer", true);
    }
    thought->KillTweens();
    thought->SetScale(0);
    engine::TweenSequence::Make(&*thought)
        .Append(thought->TweenScale(1, TIME).SetEase(Ease::OutBack))
        .AppendDelay(SHOWN_TIME)
        .Append(thought->TweenScale(0, TIME).SetEase(Ease::InBack));
}

void ShopBag::EndScene() {
    constexpr float TIME = 0.25f;
    if (!flyingItem->Owner().IsActive()) {
        return;
    }
    flyingItem->Owner().SetActive(false);
    wrapping->Owner().SetActive(false);
    pet->Owner().SetActive(false);
    thought->Owner().SetActive(false);
    const size_t place = filled.back();
    engine::RectTransform& item = items[place]->GetRect();
    item.KillTweens();
    item.SetAnchoredPosition(INSIDE);
    item.TweenAnchored(places[place], TIME).SetEase(Ease::OutBack);
    items[place]->Owner().SetActive(true);
    items[place]->SetGraphic(flyingItem->Data());
}

void ShopBag::Swallow() {
    const auto scale = [this](float width, float height, float time) {
        return bag->TweenScale({width, height, 1}, time).SetEase(Ease::OutQuad);
    };
    bag->KillTweens();
    engine::TweenSequence::Make(&*bag)
        .Append(scale(1.18f, 0.86f, 0.1f))
        .Append(scale(1, 1, 0.25f))
        .AppendDelay(0.2f)
        .AppendCall(this, [this] { hiccup->Play(); })
        .Append(scale(0.92f, 1.14f, 0.08f))
        .Append(scale(1, 1, 0.2f).SetEase(Ease::OutBack));
}

void ShopBag::CallAttention() {
    constexpr float HEIGHT = 90;
    constexpr float TIME = 0.16f;
    constexpr int THRICE = 6;
    constexpr int VERTICAL = 1;
    for (const size_t place : filled) {
        engine::RectTransform& item = items[place]->GetRect();
        if (IsReady() && !item.IsTweening()) {
            item.TweenAnchored(VERTICAL, places[place].y + HEIGHT, TIME)
                .SetEase(Ease::OutQuad)
                .SetLoops(THRICE, engine::Loop::Yoyo);
        }
    }
}

void ShopBag::UpdateManually() {
    for (const auto& each : sparkles) {
        each->UpdateManual();
    }
}

}  // namespace HubArea
