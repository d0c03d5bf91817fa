#pragma once

#include <vector>

#include "engine/content/DataAsset.h"
#include "engine/draw/Texture.h"
#include "game/Enums/HubAreaType.h"
#include "game/Utils/SerializableRecords.h"

namespace ClawMinigame {

/// How the frame of the machine looks in one area. Gradients run from the top to the bottom; of each list the
/// first two blend into each other and back.
class PanelSkinData : public engine::DataAsset {
public:
    using Gradients = std::vector<Utils::SerializableColorGradient>;

    Enums::HubAreaType type{};
    engine::AssetRef<engine::Texture> panel;                // the pattern of the sill, tiled
    engine::AssetRef<engine::Texture> panelBorder;          // of the posts
    std::vector<engine::AssetRef<engine::Texture>> extras;  // what decorates the frame
    Gradients colors;
    Gradients colorsOverrideLB;  // of the left post, if it differs
    Gradients colorsOverrideRB;  // of the right one

    const Gradients& GradientColorsOverrideLB() const {
        return colorsOverrideLB.empty() ? colors : colorsOverrideLB;
    }
    const Gradients& GradientColorsOverrideRB() const {
        return colorsOverrideRB.empty() ? colors : colorsOverrideRB;
    }

    FIELDS(PanelSkinData, engine::DataAsset, type, panel, panelBorder, extras, colors, colorsOverrideLB,
           colorsOverrideRB)
};

}  // namespace ClawMinigame
