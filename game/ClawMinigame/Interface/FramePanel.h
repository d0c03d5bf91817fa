#pragma once

#include "engine/interface/Image.h"
#include "game/ClawMinigame/Interface/PanelSkinData.h"

namespace ClawMinigame {

/// The padded sill of the machine with its posts. It is as wide as the machine, and slides along when the
/// camera does.
class FramePanel : public engine::Component {
public:
    void SetSkin(const PanelSkinData& skin);
    /// The walls of the machine, in the world.
    void SetWidth(engine::Vec3 leftWall, engine::Vec3 rightWall);
    /// The bounds are those of the camera.
    void Slide(float cameraX, engine::Vec2 cameraBounds);

    FIELDS(FramePanel, engine::Component, panelImage, panelBorderImages, decorations)

private:
    /// A pattern on a ground with a gradient.
    struct PanelImagePair {
        engine::Ref<engine::Image> graphic;
        engine::Ref<engine::Image> gradient;

        FIELDS(PanelImagePair, engine::NoBase, graphic, gradient)
    };

    static void AnimateGradient(engine::Image& image, const PanelSkinData::Gradients& colors);

    PanelImagePair panelImage;
    std::vector<PanelImagePair> panelBorderImages;  // the left one first
    std::vector<engine::Ref<engine::Image>> decorations;
};

}  // namespace ClawMinigame
