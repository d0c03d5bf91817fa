/*
 * Joins neighbouring runs of a draw list into batches that share a sheet and a clip, and moves
 * their texture coordinates onto the sheet on the way.
 */
#include "engine/draw/Batches.h"

#include <bit>

#include "engine/draw/Texture.h"

namespace engine {

namespace {

bool IsPlain(const Vertex& corner) {
    constexpr uint32_t WHITE_ONES = 0xFFFFFFFF;
    return std::bit_cast<uint32_t>(corner.color) == WHITE_ONES && std::bit_cast<uint32_t>(corner.fill) == 0;
}

}  // namespace

void Batches::Plan(DrawList& list) {
    batches.clear();
    for (const DrawList::Run& run : list.runs) {
        const Texture& texture = run.texture ? *run.texture : *Texture::White();
        const Texture* sheet = &texture.Sheet();
        // Only the last batch is looked at, which keeps the order of drawing: sheets A, B, A give
        // three batches. Joined runs must lie back to back in the vertices, since a batch is just
        // a first quad and a count.
        if (batches.empty() || batches.back().sheet != sheet || batches.back().clip != run.clip) {
            batches.push_back({sheet, run.clip, run.firstQuad, 0, true});
        }
        Batch& batch = batches.back();
        const auto first = list.vertices.begin() + 4 * run.firstQuad;
        const auto end = first + 4 * run.quadCount;
        batch.quadCount += run.quadCount;
        batch.isPlain = batch.isPlain && std::all_of(first, end, IsPlain);
        if (sheet != &texture) {
            const auto [corner, share] = texture.PlaceOnSheet();
            // With a corner of (0.5, 0) and a share of 0.25, the place (1, 1) becomes (0.75,
            // 0.25). The list itself is changed, so planning it twice would shift the places
            // twice.
            std::for_each(first, end, [&](Vertex& each) { each.uv = corner + each.uv * share; });
        }
    }
}

}  // namespace engine
