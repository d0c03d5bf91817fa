/*
 * Opens typefaces with FreeType, measures their letters and draws them onto shared pages. Measures
 * are taken in font units and kept as shares of the text size, so one measurement serves all
 * sizes. Draw looks for a finished picture and otherwise has DrawNew reserve a place, load the
 * shape, widen it for an outline and write it there. Measuring and loading both go through the
 * face's single glyph slot, so a font must not be used by two threads at once.
 */
#include "engine/text/Font.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H

#include <span>

#include "engine/files/ContentFiles.h"
#include "engine/text/GlyphPages.h"

namespace engine {

namespace {

struct FreeGlyph {
    void operator()(FT_Glyph glyph) const { FT_Done_Glyph(glyph); }
};
using GlyphShape = std::unique_ptr<std::remove_pointer_t<FT_Glyph>, FreeGlyph>;

// Made at the first use and never freed, so it outlives the faces that were opened with it.
FT_Library Library() {
    static const FT_Library library = [] {
        FT_Library made = nullptr;
        FT_Init_FreeType(&made);
        return made;
    }();
    return library;
}

// Pixels from the pen: x to the right, y up.
struct PixelBox {
    int left, bottom, right, top;

    int Width() const { return right - left; }
    int Height() const { return top - bottom; }
};

PixelBox BoxAround(const Rect& area, int pixels) {
    const auto size = static_cast<float>(pixels);
    const Vec2 min = glm::floor(area.position * size) - 1.0f;
    const Vec2 max = glm::ceil(area.Max() * size) + 1.0f;
    return {static_cast<int>(min.x), static_cast<int>(min.y), static_cast<int>(max.x),
            static_cast<int>(max.y)};
}

GlyphShape LoadShape(FT_Face face, char32_t letter, int pixels) {
    FT_Set_Pixel_Sizes(face, 0, static_cast<FT_UInt>(pixels));
    FT_Glyph shape = nullptr;
    // Without hinting the shape keeps the proportions that Measure reports. Embedded bitmaps are
    // refused because the stroker needs an outline.
    if (FT_Load_Char(face, letter, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) == 0) {
        // A copy of its own, which the next load into the face's slot does not overwrite.
        FT_Get_Glyph(face->glyph, &shape);
    }
    return GlyphShape(shape);
}

// Takes away what an outline leaves of the holes in a letter when it nearly fills them. Everything else is at
// least as wide as the outline on both sides.
void CloseSmallHoles(const FT_Outline& shape, FT_Pos outline) {
    int first = 0;
    for (int contour = 0; contour < shape.n_contours; ++contour) {
        // FreeType stores the index of each contour's last point, hence the 1 added to get the
        // end.
        const int end = shape.contours[contour] + 1;
        const std::span points(shape.points + first, shape.points + end);
        const auto [left, right] = std::ranges::minmax(points, {}, &FT_Vector::x);
        const auto [bottom, top] = std::ranges::minmax(points, {}, &FT_Vector::y);
        // With an outline of 3 pixels, or 192 units, a contour narrower than 384 units in either
        // direction shrinks to a single point and covers nothing.
        if (std::min(right.x - left.x, top.y - bottom.y) < 2 * outline) {
            std::ranges::fill(points, FT_Vector(points[0]));
        }
        first = end;
    }
}

// The letter grown by the outline on all sides.
GlyphShape Widen(GlyphShape shape, float outlinePixels) {
    // FreeType counts in 64ths of a pixel: 1.5 pixels are 96.
    const FT_Pos radius = std::lround(outlinePixels * 64);
    FT_Stroker stroker = nullptr;
    FT_Stroker_New(Library(), &stroker);
    FT_Stroker_Set(stroker, radius, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    FT_Glyph widened = shape.release();
    // Keeps the outer border only. The call frees the old glyph and puts the new one into the
    // pointer, which is why the shape was released before.
    FT_Glyph_StrokeBorder(&widened, stroker, false, true);
    FT_Stroker_Done(stroker);
    CloseSmallHoles(reinterpret_cast<FT_OutlineGlyph>(widened)->outline, radius);
    return GlyphShape(widened);
}

void Write(GlyphShape shape, const GlyphPages::Place& place, const PixelBox& box) {
    FT_Glyph drawn = shape.release();
    // Replaces the glyph with its bitmap and frees the old one. If it fails the glyph stays as it
    // was, so the one FT_Done_Glyph below fits both cases.
    if (FT_Glyph_To_Bitmap(&drawn, FT_RENDER_MODE_NORMAL, nullptr, true) == 0) {
        const auto* picture = reinterpret_cast<FT_BitmapGlyph>(drawn);
        const FT_Bitmap& bitmap = picture->bitmap;
        // The bitmap is placed from the pen with y up, the page counts rows downwards. With the
        // box's top at 24 and the bitmap's at 22, the picture begins two rows down.
        place.page->Write(place.x + picture->left - box.left, place.y + box.top - picture->top,
                          static_cast<int>(bitmap.width), static_cast<int>(bitmap.rows), bitmap.buffer,
                          Texture::Pixels::Alpha);
    }
    FT_Done_Glyph(drawn);
}

}  // namespace

std::shared_ptr<Asset> Font::OpenFile(const std::string& file) {
    auto font = std::make_shared<Font>();
    // A missing file counts as an empty one, which FreeType rejects below with the same error.
    font->content = ContentFiles::Read(file).value_or("");
    const auto* bytes = reinterpret_cast<const FT_Byte*>(font->content.data());
    if (FT_New_Memory_Face(Library(), bytes, static_cast<FT_Long>(font->content.size()), 0, &font->face) !=
        0) {
        throw std::runtime_error(file + " is missing or not a font");
    }
    font->lineHeight = static_cast<float>(font->face->height) / font->face->units_per_EM;
    font->capitalHeight = font->Measure('H').box.Max().y;
    return font;
}

Font::~Font() {
    // The face goes first; the content it reads from is destroyed only after this body.
    FT_Done_Face(face);
}

float Font::Kerning(char32_t left, char32_t right) const {
    FT_Vector way{};
    FT_Get_Kerning(face, FT_Get_Char_Index(face, left), FT_Get_Char_Index(face, right), FT_KERNING_UNSCALED,
                   &way);
    return static_cast<float>(way.x) / face->units_per_EM;
}

Rect Font::Area(char32_t letter, float outline) {
    constexpr float SOFT_EDGE = 1.0f / 32;
    const Rect& box = Measure(letter).box;
    // The soft edge leaves room for smoothed pixels around the letter, one pixel at a size of 32.
    const Vec2 margin(outline + SOFT_EDGE);
    return {box.position - margin, box.size + 2.0f * margin};
}

const Glyph& Font::Draw(char32_t letter, int pixels, float outline) {
    constexpr float OUTLINE_STEPS = 1024;
    // The letter takes the lower 24 bits, the pixels the next 16 and the outline the rest, so
    // pixels must stay below 65536. Outlines are told apart in steps of 1/1024: 0.05 and 0.0501
    // both give 51 and share the picture drawn first.
    const auto outlineKey = static_cast<uint64_t>(std::lround(outline * OUTLINE_STEPS));
    const uint64_t key = outlineKey << 40 | static_cast<uint64_t>(pixels) << 24 | letter;
    const auto [found, isNew] = glyphs.try_emplace(key);
    if (isNew) {
        // DrawNew must not add to glyphs, as a rehash would invalidate the iterator held here.
        found->second = DrawNew(letter, pixels, outline);
    }
    return found->second;
}

const Font::Measures& Font::Measure(char32_t letter) {
    const auto [found, isNew] = measures.try_emplace(letter);
    // A letter that fails to load keeps measures of 0 and is not tried again; DrawNew then returns
    // an empty glyph for it.
    if (isNew && FT_Load_Char(face, letter, FT_LOAD_NO_SCALE) == 0) {
        const FT_Glyph_Metrics& units = face->glyph->metrics;
        const auto share = [this](FT_Pos value) { return static_cast<float>(value) / face->units_per_EM; };
        // The bearing is the upper edge above the baseline, so subtracting the height gives the
        // lower one: 500 - 700 of 1000 units is -0.2.
        found->second = {share(units.horiAdvance),
                         {{share(units.horiBearingX), share(units.horiBearingY - units.height)},
                          {share(units.width), share(units.height)}}};
    }
    return found->second;
}

Glyph Font::DrawNew(char32_t letter, int pixels, float outline) {
    if (Measure(letter).box.size == Vec2(0)) {
        return {};
    }
    const Rect area = Area(letter, outline);
    const auto size = static_cast<float>(pixels);
    const PixelBox box = BoxAround(area, pixels);
    // The letter and its outlined form lie side by side in boxes of the same size, both wide
    // enough for the outline.
    const int count = outline > 0 ? 2 : 1;
    GlyphPages::Place place = GlyphPages::Reserve(count * box.Width(), box.Height());
    const auto draw = [&](GlyphShape shape) -> Rect {
        Write(std::move(shape), place, box);
        // The box was rounded outwards, so the exact area begins a fraction inside it: 3.2 in a
        // box from 2 gives 1.2.
        const Vec2 corner(area.position.x * size - static_cast<float>(box.left),
                          static_cast<float>(box.top) - area.Max().y * size);
        const Vec2 onPage = Vec2(place.x, place.y) + corner;
        // Moves on to the second box, so the letter itself has to be drawn before its outlined
        // form.
        place.x += box.Width();
        return {onPage / GlyphPages::PAGE_SIZE, area.size * size / GlyphPages::PAGE_SIZE};
    };
    Glyph glyph;
    glyph.page = place.page;
    glyph.part = draw(LoadShape(face, letter, pixels));
    if (outline > 0) {
        // Loaded afresh, since drawing has used up the first shape.
        glyph.outlinePart = draw(Widen(LoadShape(face, letter, pixels), outline * size));
    }
    return glyph;
}

}  // namespace engine
