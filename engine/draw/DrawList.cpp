/*
 * Stores quads as four vertices each and groups consecutive ones with equal texture and clip into
 * runs. Clips are chained through their outer index.
 */
#include "engine/draw/DrawList.h"

namespace engine {

namespace {

uint8_t ToByte(float share) {
    return static_cast<uint8_t>(Clamp01(share) * 255 + 0.5f);
}

}  // namespace

Color32::Color32(const Color& color)
    : r(ToByte(color.r)), g(ToByte(color.g)), b(ToByte(color.b)), a(ToByte(color.a)) {}

Vertex* DrawList::AddQuads(const Texture* texture, int count, Blend blend) {
    const size_t first = vertices.size();
    vertices.resize(first + 4 * static_cast<size_t>(count));
    if (blend == Blend::Add) {
        glowing.push_back({first, vertices.size()});
    }
    // Blend is not compared: glowing quads join the same run, and their vertices are only noted
    // apart.
    if (runs.empty() || runs.back().texture != texture || runs.back().clip != clip) {
        runs.push_back({texture, clip, static_cast<int>(first / 4), 0});
    }
    runs.back().quadCount += count;
    return vertices.data() + first;
}

void DrawList::PushClip(const Vec3 (&corners)[4]) {
    clips.push_back({{corners[0], corners[1], corners[2], corners[3]}, clip});
    clip = static_cast<int>(clips.size()) - 1;
}

// Needs an open clip. Its entry stays in the vector, because runs name clips by index until Clear.
void DrawList::PopClip() {
    clip = clips[static_cast<size_t>(clip)].outer;
}

void DrawList::Clear() {
    vertices.clear();
    runs.clear();
    clips.clear();
    glowing.clear();
    clip = NO_CLIP;
}

}  // namespace engine
