#include "engine/text/GlyphPages.h"

namespace engine::GlyphPages {

namespace {

constexpr int SIDE = static_cast<int>(PAGE_SIZE);

// Keeps neighbours apart when a page is drawn smaller than it is.
constexpr int GAP = 4;

std::vector<AssetRef<Texture>> pages;
int nextX = 0;
int rowY = 0;
int rowHeight = 0;

}  // namespace

Place Reserve(int width, int height) {
    if (nextX + width > SIDE) {
        nextX = 0;
        rowY += rowHeight;
        rowHeight = 0;
    }
    if (pages.empty() || rowY + height > SIDE) {
        pages.push_back(Texture::Create(SIDE, SIDE));
        nextX = rowY = rowHeight = 0;
    }
    const Place place{pages.back().get(), nextX, rowY};
    nextX += width + GAP;
    rowHeight = std::max(rowHeight, height + GAP);
    return place;
}

}  // namespace engine::GlyphPages
