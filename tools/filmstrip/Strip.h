#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/skeleton/SkeletonRenderer.h"

namespace Filmstrip {

/// Pictures of one skeleton in rows, each in a cell of its own, all as large as each other and above a line
/// for the ground.
class Strip {
public:
    /// The looks are laid over each other. TYPE=PICTURE,PICTURE fills the places of a type of clothes.
    Strip(engine::AssetRef<engine::SkeletonData> data, const std::vector<std::string>& skins);

    /// Adds the skeleton as it is at this second of an animation.
    void Add(std::shared_ptr<const engine::Animation> animation, float time, const std::string& label);

    void Save(const std::string& file, int cellSize, int columns);

private:
    struct Picture {
        engine::SkeletonRenderer* skeleton;
        std::string label;
    };

    void Arrange(int cellSize, int columns);

    engine::AssetRef<engine::SkeletonData> data;
    std::shared_ptr<engine::Skin> skin;
    std::vector<Picture> pictures;
};

}  // namespace Filmstrip
