#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Maths.h"

namespace engine {

class Texture;

/// A colour in four bytes, as the graphics chip takes it.
struct Color32 {
    uint8_t r = 255, g = 255, b = 255, a = 255;

    Color32() = default;
    Color32(uint8_t r, uint8_t g, uint8_t b, uint8_t a) : r(r), g(g), b(b), a(a) {}
    Color32(const Color& color);
};

struct Vertex {
    Vec3 position{0};     // in the world
    Vec2 uv{0};           // in the texture, from 0 to 1, the upper left corner first
    Color32 color;        // multiplies the picture
    Color32 fill{CLEAR};  // covers the picture, as far as its alpha says
};

/// How a picture meets what lies under it. Both are drawn in the same go.
enum class Blend { Normal, Add };

/// Takes the quads of everything that is seen, in the order of drawing. Renderers write straight into it.
class DrawList {
public:
    /// Room for so many quads, four vertices each, in this order: lower left, upper left, upper right, lower
    /// right. The room is only good until the next call. Without a texture the quads are plain.
    Vertex* AddQuads(const Texture* texture, int count, Blend blend = Blend::Normal);

    /// Until the matching call only what lies inside the quad (four corners in the world) is drawn. A clip
    /// inside another one can only make it smaller. It is a rectangle on the screen, however the quad is
    /// turned.
    void PushClip(const Vec3 (&corners)[4]);
    void PopClip();
    /// Leaves all clips, for when an error kept somebody from doing so.
    void EndClips() { clip = NO_CLIP; }

    /// Empties the list and keeps its memory.
    void Clear();

    /// What was written so far, four vertices for each quad.
    const std::vector<Vertex>& Vertices() const { return vertices; }

private:
    friend class Batches;
    friend class Painter;

    static constexpr int NO_CLIP = -1;

    struct Clip {
        Vec3 corners[4];
        int outer;  // the clip that this one lies in
    };

    /// Quads that follow each other with the same texture and clip.
    struct Run {
        const Texture* texture;
        int clip;
        int firstQuad;
        int quadCount;
    };

    struct Range {
        size_t firstVertex;
        size_t endVertex;
    };

    std::vector<Vertex> vertices;
    std::vector<Run> runs;
    std::vector<Clip> clips;
    std::vector<Range> glowing;  // vertices that are added to what lies under them
    int clip = NO_CLIP;
};

}  // namespace engine
