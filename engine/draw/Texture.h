#pragma once

#include "engine/base/Maths.h"
#include "engine/content/Assets.h"

namespace engine {

/// A picture in the memory of the graphics chip. Made from a PNG of the content, which is a drawing until the game
/// is built; its size is that of the drawing, however fine it was made.
class Texture : public Asset {
public:
    static constexpr std::string_view ENDING = ".png";
    static std::shared_ptr<Asset> OpenFile(const std::string& file);

    /// Width and height in interface units, which are hundredths of a world unit.
    Vec2 Size() const { return size; }

private:
    Vec2 size{0};
};

}  // namespace engine
