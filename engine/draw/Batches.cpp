#include "engine/draw/Batches.h"

#include "engine/draw/Texture.h"

namespace engine {

void Batches::Plan(DrawList& list) {
    batches.clear();
    for (const DrawList::Run& run : list.runs) {
        const Texture& texture = run.texture ? *run.texture : *Texture::White();
        const Texture* sheet = &texture.Sheet();
        if (batches.empty() || batches.back().sheet != sheet || batches.back().clip != run.clip) {
            batches.push_back({sheet, run.clip, run.firstQuad, 0});
        }
        batches.back().quadCount += run.quadCount;
        if (sheet != &texture) {
            const auto [corner, share] = texture.PlaceOnSheet();
            const auto first = list.vertices.begin() + 4 * run.firstQuad;
            std::for_each(first, first + 4 * run.quadCount,
                          [&](Vertex& each) { each.uv = corner + each.uv * share; });
        }
    }
}

}  // namespace engine
