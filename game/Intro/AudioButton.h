#pragma once

#include "engine/base/Event.h"
#include "engine/interface/Image.h"
#include "engine/interface/PointerEvent.h"
#include "framework/Base/Indicators.h"
#include "game/Intro/ClickScaleAnimation.h"

namespace Intro {

enum class AudioType { Sound, Music, Vibrations };
ENUM_NAMES(AudioType, Sound, Music, Vibrations)

/// The saved setting that a switch stands for.
Varnholt::IndicatorController& ControllerOf(AudioType type);

/// One switch of the title screen. It only tells that it was tapped; its group turns the setting over.
class AudioButton : public engine::Component,
                    public engine::PointerDownHandler,
                    public engine::PointerUpHandler {
public:
    engine::Event<void(AudioType type)> Tapped;

    AudioType Type() const { return type; }
    void SetState(bool isOn);

    /// From 0, where the switch is out of sight at the left, to 1 in its place.
    void UpdateShowHidePos(float progress);

    FIELDS(AudioButton, engine::Component, type, root, holder, image, enabledSprite, disabledSprite,
           clickScaleAnimation)

protected:
    void OnCreated() override;

private:
    void OnPointerDown(engine::PointerEvent& event) override;
    void OnPointerUp(engine::PointerEvent& event) override;

    AudioType type{};
    engine::Ref<engine::RectTransform> root;    // the switch's own frame
    engine::Ref<engine::RectTransform> holder;  // the part that moves in it
    engine::Ref<engine::Image> image;
    engine::AssetRef<engine::Texture> enabledSprite;
    engine::AssetRef<engine::Texture> disabledSprite;
    engine::Ref<ClickScaleAnimation> clickScaleAnimation;
};

}  // namespace Intro
