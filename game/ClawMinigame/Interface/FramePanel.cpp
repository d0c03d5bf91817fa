/*
 * Dresses the frame around the machine and fits it to the view. SetSkin exchanges sprites and
 * starts the endless colour blends, SetWidth measures the walls on the screen, and Slide shifts
 * the panel against the camera. Slide works from the current width, so SetWidth has to come first.
 */
#include "game/ClawMinigame/Interface/FramePanel.h"

#include "engine/base/Log.h"
#include "engine/interface/Canvas.h"
#include "game/Utils/MathHelper.h"

namespace ClawMinigame {

using engine::Vec2;
using engine::Vec3;

void FramePanel::SetSkin(const PanelSkinData& skin) {
    panelImage.graphic->sprite = skin.panel;
    AnimateGradient(*panelImage.gradient, skin.colors);
    for (size_t i = 0; i < panelBorderImages.size(); ++i) {
        panelBorderImages[i].graphic->sprite = skin.panelBorder;
        // The first border takes the LB colours, any further one the RB colours.
        AnimateGradient(*panelBorderImages[i].gradient,
                        i == 0 ? skin.GradientColorsOverrideLB() : skin.GradientColorsOverrideRB());
    }
    // The shorter list sets the limit; surplus decorations keep their sprite.
    for (size_t i = 0; i < std::min(decorations.size(), skin.extras.size()); ++i) {
        decorations[i]->sprite = skin.extras[i];
    }
}

void FramePanel::AnimateGradient(engine::Image& image, const PanelSkinData::Gradients& colors) {
    constexpr float TIME = 3.5f;
    if (colors.size() < 2) {
        engine::LogError("Gradient colors list must contain at least 2 items!");
        return;
    }
    const auto blend = [&image, from = colors[0], to = colors[1]](float share) {
        image.look["_Color1"] = ToLook(engine::Lerp(from.start, to.start, share));
        image.look["_Color2"] = ToLook(engine::Lerp(from.end, to.end, share));
    };
    blend(0);
    // One way takes 3.5 seconds, so the colours are back where they began after 7.
    engine::Tween::Value(&image, 0, 1, TIME, {&image, blend})
        .SetEase(engine::Ease::InOutSine)
        .SetLoops(-1, engine::Loop::Yoyo);
}

void FramePanel::SetWidth(Vec3 leftWall, Vec3 rightWall) {
    constexpr float WIDTH_PADDING = 0.26f;
    const engine::Camera& camera = *engine::Camera::Main();
    const Vec3 padding(WIDTH_PADDING, 0, 0);
    const float pixels = glm::distance(Vec2(camera.WorldToScreen(leftWall + padding)),
                                       Vec2(camera.WorldToScreen(rightWall - padding)));
    // Turns screen pixels into canvas units: 900 pixels at a scale of 1.5 make a width of 600.
    engine::RectOf(Owner()).SetWidth(pixels / Owner().GetInParents<engine::Canvas>()->ScaleFactor());
}

void FramePanel::Slide(float cameraX, Vec2 cameraBounds) {
    engine::RectTransform& rect = engine::RectOf(Owner());
    const auto& screen = static_cast<const engine::RectTransform&>(*rect.Parent());
    // Half of what sticks out beyond the screen. A panel of 1400 on a screen of 1000 gives 200, so
    // it moves from 200 at the left bound to -200 at the right one.
    const float excess = (rect.Size().x - screen.Size().x) / 2;
    // Equal bounds leave no span to map from, so the panel then stays at 0.
    const bool isMoving = cameraBounds.y > cameraBounds.x;
    rect.SetAnchoredX(isMoving ? Utils::Remap(cameraX, cameraBounds.x, cameraBounds.y, excess, -excess) : 0);
}

}  // namespace ClawMinigame
