#pragma once

#include "engine/draw/SpriteRenderer.h"

namespace HubArea {

class RenderedObjectBase;

enum class ColoringType { Fill = 0, Gradient = 1 };
ENUM_NAMES(ColoringType, Fill, Gradient)

/// How the fade looks in one manner of colouring.
struct FadeVisual {
    engine::AssetRef<engine::Texture> sprite;
    engine::Color color;
    engine::Vec3 rendererScale{1};

    FIELDS(FadeVisual, engine::NoBase, sprite, color, rendererScale)
};

/// Dims the hub's world, but for a few things that the player shall look at, and keeps fingers from the rest.
/// Calls are chained: fade.ShowExcept({&toy}).SetColoringMode(ColoringType::Fill).PlayAlphaAnimation().
class WorldFade : public engine::Component {
public:
    static constexpr float DEFAULT_ALPHA = 0.5f;
    static constexpr float DEFAULT_TIME = 0.35f;

    engine::Event<void()> Hidden;  // it begins to fade away, or dims for other things from now on

    /// It can't be seen before its alpha is animated.
    WorldFade& Show();
    /// The renderers stay bright and touchable, until the next call or Hide.
    WorldFade& ShowExcept(const std::vector<RenderedObjectBase*>& renderers);
    /// These are dimmed, but fingers reach them, until the next ShowExcept or Hide.
    WorldFade& LetFingersReach(const std::vector<const RenderedObjectBase*>& renderers);
    WorldFade& SetColoringMode(ColoringType type);
    /// How far away it stands in the world, until it is shown again.
    WorldFade& SetPositionZ(float z);
    WorldFade& PlayAlphaAnimation(float alpha = DEFAULT_ALPHA, float time = DEFAULT_TIME);
    void Hide();

    bool IsVisible() const { return Owner().IsActive(); }
    const FadeVisual& CurrentVisualType() const {
        return coloringMode == ColoringType::Fill ? fillVisual : gradientVisual;
    }
    /// Whether fingers reach an object while the fade is up.
    bool CanHit(const engine::Transform& object) const;

    FIELDS(WorldFade, engine::Component, fadeRenderer, fillVisual, gradientVisual)

private:
    struct LiftedRenderer {
        engine::Ref<RenderedObjectBase> renderer;
        int sortingOrder;  // before it was lifted
    };

    void OnCreated() override { ApplyVisual(); }
    void ApplyVisual();
    void ResetObjects();

    engine::Ref<engine::SpriteRenderer> fadeRenderer;
    FadeVisual fillVisual;
    FadeVisual gradientVisual;

    ColoringType coloringMode{};
    std::optional<float> usualZ;  // once it has stood elsewhere
    bool isHiding = false;        // still seen, but nothing lies behind it any more
    std::vector<LiftedRenderer> excludedObjects;
    std::vector<engine::Ref<const RenderedObjectBase>> reachableObjects;  // besides those
};

}  // namespace HubArea
