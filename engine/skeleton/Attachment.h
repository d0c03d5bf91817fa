#pragma once

#include <array>
#include <memory>

#include "engine/draw/Material.h"

namespace engine {

/// A picture that hangs on a bone, or a place that waits for one. Skins share attachments, so they never
/// change; another picture makes another attachment.
class Attachment {
public:
    struct Corner {
        Vec2 position{0};  // seen from the bone, in hundredths of a world unit
        Vec2 uv{0};
    };

    /// A picture of this size whose middle lies there. The part tells which share of the texture it takes,
    /// from its upper left corner.
    Attachment(std::shared_ptr<Material> material, Vec2 centre, float rotation, Vec2 size,
               Rect part = {{0, 0}, {1, 1}});

    /// The same place with the whole texture of a material, as large as that is.
    std::shared_ptr<const Attachment> WithPicture(std::shared_ptr<Material> newMaterial) const;

    /// None while it waits for its picture.
    const std::shared_ptr<Material>& GetMaterial() const { return material; }
    /// Lower left, upper left, upper right, lower right.
    const std::array<Corner, 4>& Corners() const { return corners; }

private:
    std::shared_ptr<Material> material;
    Vec2 centre;
    float rotation;
    std::array<Corner, 4> corners;
};

}  // namespace engine
