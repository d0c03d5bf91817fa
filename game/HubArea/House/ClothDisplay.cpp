/*
 * Shows a won cloth by moving the parent of picture and text upwards while both fade in and out
 * together. The fading lasts 0.65 + 0.25 + 0.1625 seconds, about 1.06, and so ends before the rise
 * of 1.25 seconds, whose completion hides the display. Show may be called again during a run, as
 * it kills the old tweens and resets their values first.
 */
#include "game/HubArea/House/ClothDisplay.h"

namespace HubArea::House {

void ClothDisplay::Show(engine::AssetRef<engine::Texture> icon, Enums::ClothType type,
                        const std::string& text) const {
    constexpr float FADE_ANIMATION_TIME = 0.65f;
    constexpr float MOVE_ANIMATION_TIME = 1.25f;
    constexpr float FADE_OUT_ANIMATION_DELAY = 0.25f;
    constexpr float INITIAL_POSITION_Y = 0.75f;
    constexpr float MOVE_ANIMATION_TARGET = 1.4f;
    clothRenderer->sprite = std::move(icon);
    const float* scale = iconScales.Find(type);
    // A type without an entry is shown at scale 1.
    clothRenderer->GetTransform().SetScale(scale ? *scale : 1);
    textDisplay->SetText(text);

    engine::Transform& root = *clothRenderer->GetTransform().Parent();
    root.Owner().SetActive(true);
    root.KillTweens();
    root.SetLocalPosition({root.LocalPosition().x, INITIAL_POSITION_Y, root.LocalPosition().z});
    // The callback holds a copy of the display, so it doesn't depend on this struct staying where
    // it is.
    root.TweenLocalPosition(1, MOVE_ANIMATION_TARGET, MOVE_ANIMATION_TIME)
        .OnComplete(&root, [display = *this] { display.Hide(); });

    engine::Transform& writing = textDisplay->GetTransform();
    writing.KillTweens();
    writing.SetScale(0);
    // The words pop up from 0.325 to about 0.76 seconds, when the picture is half faded in.
    writing.TweenScale(1, FADE_ANIMATION_TIME * 2 / 3)
        .SetDelay(FADE_ANIMATION_TIME / 2)
        .SetEase(engine::Ease::OutBack);

    clothRenderer->KillTweens();
    const auto setAlpha = [display = *this](float alpha) {
        display.clothRenderer->color.a = alpha;
        display.textDisplay->color.a = alpha;
    };
    setAlpha(0);
    engine::TweenSequence::Make(&*clothRenderer)
        .Append(engine::Tween::Value(&*clothRenderer, 0, 1, FADE_ANIMATION_TIME, {&*clothRenderer, setAlpha}))
        .AppendDelay(FADE_OUT_ANIMATION_DELAY)
        .Append(engine::Tween::Value(&*clothRenderer, 1, 0, FADE_ANIMATION_TIME / 4,
                                     {&*clothRenderer, setAlpha}));
}

void ClothDisplay::Hide() const {
    clothRenderer->sprite = nullptr;
    clothRenderer->GetTransform().Parent()->Owner().SetActive(false);
}

}  // namespace HubArea::House
