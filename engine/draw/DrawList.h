#pragma once

#include <cstdint>
#include <memory>

#include "engine/base/Maths.h"

namespace engine {

class Texture;

/// A colour in four bytes, as the graphics chip takes it.
struct Color32 {
    uint8_t r = 255, g = 255, b = 255, a = 255;

    Color32() = default;
    Color32(const Color& color);
};

struct Vertex {
    Vec3 position{0};  // in the world
    Vec2 uv{0};        // in the texture, from 0 to 1, the upper left corner first
    Color32 color;     // multiplies the picture
    Color32 fill{CLEAR};  // covers the picture, as far as its alpha says
};

/// How a picture meets what lies under it. Both go into the same batch.
enum class Blend { Normal, Add };

/// Takes the quads of everything that is seen, in the order of drawing. Renderers write straight into it.
class DrawList {
public:
    /// Room for so many quads, four vertices each, in this order: lower left, upper left, upper right, lower
    /// right. The room is only good until the next call. Without a texture the quads are plain.
    Vertex* AddQuads(const Texture* texture, int count, Blend blend = Blend::Normal);

    /// Until the matching call only what lies inside the quad (four corners in the world) is drawn.
    void PushClip(const Vec3 (&corners)[4]);
    void PopClip();
};

}  // namespace engine
