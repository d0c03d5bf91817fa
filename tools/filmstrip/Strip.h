#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/skeleton/SkeletonRenderer.h"

namespace Filmstrip {

/// Pictures of one skeleton side by side, each in a cell of its own that shows it at the same size above a
/// line for the ground.
class Strip {
public:
    /// The looks are laid over each other.
    Strip(std::shared_ptr<engine::SkeletonData> data, const std::vector<std::string>& skins);

    /// Adds the skeleton as it is at this second of an animation.
    void Add(const engine::Animation& animation, float time);

    void Save(const std::string& file, int cellSize, int columns);

private:
    void Place(int cellSize, int columns);

    std::shared_ptr<engine::SkeletonData> data;
    std::shared_ptr<engine::Skin> skin;
    std::vector<engine::SkeletonRenderer*> pictures;
};

}  // namespace Filmstrip
