#include "engine/draw/Batches.h"

#include "engine/draw/Texture.h"

namespace engine {

void Batches::Plan(DrawList& list) {
    batches.clear();
    for (const DrawList::Run& run : list.runs) {
        const Texture& texture = run.texture ? *run.texture : *Texture::White();
        const Texture* sheet = &texture.Sheet();
        const bool isSecond = FindRoom(sheet, run.clip, run.firstQuad) == 1;
        batches.back().quadCount += run.quadCount;
        if (isSecond || sheet != &texture) {
            const auto [corner, share] = texture.PlaceOnSheet();
            const auto first = list.vertices.begin() + 4 * run.firstQuad;
            std::for_each(first, first + 4 * run.quadCount, [&](Vertex& each) {
                each.uv = corner + each.uv * share;
                each.fill.a = isSecond ? 255 : 0;  // by this the chip chooses the sheet
            });
        }
    }
}

int Batches::FindRoom(const Texture* sheet, int clip, int firstQuad) {
    const size_t count = batches.size();
    if (count > 0 && batches.back().clip == clip) {
        Batch& last = batches.back();
        if (const int known = last.Find(sheet); known >= 0) {
            return known;
        }
        // Only what was drawn just before is worth a second place: the two are likely to go on taking turns.
        if (count > 1 && !last.sheets[1] && batches[count - 2].Find(sheet) >= 0) {
            last.sheets[1] = sheet;
            return 1;
        }
    }
    batches.push_back({{sheet, nullptr}, clip, firstQuad, 0});
    return 0;
}

}  // namespace engine
