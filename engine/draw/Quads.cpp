/*
 * Turns a picture on a rectangle into quads of a draw list. AddPicture lets one Divider cut the
 * width and another the height into strips, and each crossing of a column and a row becomes a quad
 * that WriteQuad places in the plane of the matrix. Repeating is done with quads because textures
 * are clamped at their edges. Strips count from the bottom of the area, but the places in a
 * texture from its top, so rows are turned over on the way.
 */
#include "engine/draw/Quads.h"

namespace engine {

namespace {

// One column or row of the quads that a picture is made of: its share of the area and of the picture.
struct Strip {
    float from, to;
    float pictureFrom, pictureTo;
};

// Divides the width or the height of an area.
struct Divider {
    PictureMode mode;
    float length;         // of the area
    float pictureLength;  // in the area's units
    float firstBorder, lastBorder;

    int Count() const {
        constexpr float ROUNDING = 0.001f;
        switch (mode) {
            case PictureMode::Tiled:
                // A length of 250 with a picture of 100 gives 3 strips. The rounding keeps 300 at
                // 3 when the division comes out a hair above, which would add a strip of no
                // visible width.
                return std::max(1, static_cast<int>(std::ceil(length / pictureLength - ROUNDING)));
            case PictureMode::Sliced:
                return 3;
            default:
                return 1;
        }
    }

    Strip At(int index) const {
        switch (mode) {
            case PictureMode::Tiled: {
                const float from = static_cast<float>(index) * pictureLength;
                // The last strip shows only a part of the picture: the third of 250 by 100 goes
                // from 0.8 to 1 and ends at 0.5 in the picture.
                const float to = std::min(from + pictureLength, length);
                return {from / length, to / length, 0, (to - from) / pictureLength};
            }
            case PictureMode::Sliced: {
                // Borders that do not fit shrink together.
                const float fit =
                    std::min(1.0f, length / std::max(firstBorder + lastBorder, 0.0001f)) / length;
                // Borders of 30 and 20 on a length of 100 cut at 0.3 and 0.8. On a length of 25
                // they shrink to half, both cuts fall on 0.6 and the middle is empty.
                const float cuts[] = {0, firstBorder * fit, 1 - lastBorder * fit, 1};
                const float pictureCuts[] = {0, firstBorder / pictureLength, 1 - lastBorder / pictureLength,
                                             1};
                return {cuts[index], cuts[index + 1], pictureCuts[index], pictureCuts[index + 1]};
            }
            default:
                return {0, 1, 0, 1};
        }
    }
};

Color ToColor(const Vec4& value) {
    return {value.x, value.y, value.z, value.w};
}

}  // namespace

AreaColors::AreaColors(const Color& color, const LookValues& look) : AreaColors(color) {
    if (look.IsEmpty()) {
        return;
    }
    constexpr Vec4 NO_CHANGE(1);
    // The settings multiply the given colour, and a missing one leaves it as it is. The fill takes
    // the place of the old one and is not multiplied.
    top = color * ToColor(look.Get("_Color1", NO_CHANGE));
    bottom = color * ToColor(look.Get("_Color2", NO_CHANGE));
    fill = ToColor(look.Get("_OverlayColor", Vec4(0)));
}

void WriteQuad(Vertex* quad, const Matrix& matrix, const Rect& area, const Rect& part,
               const AreaColors& colors) {
    const Vec3 right = Vec3(matrix[0]) * area.size.x;
    const Vec3 up = Vec3(matrix[1]) * area.size.y;
    const Vec3 corner =
        Vec3(matrix[3]) + Vec3(matrix[0]) * area.position.x + Vec3(matrix[1]) * area.position.y;
    const Vec2 end = part.Max();
    const Color32 top = colors.top;
    const Color32 bottom = colors.bottom;
    const Color32 fill = colors.fill;
    // The corners go from the lower left to the upper left, upper right and lower right. The lower
    // ones take the larger y of the part.
    quad[0] = {corner, {part.position.x, end.y}, bottom, fill};
    quad[1] = {corner + up, part.position, top, fill};
    quad[2] = {corner + up + right, {end.x, part.position.y}, top, fill};
    quad[3] = {corner + right, end, bottom, fill};
}

void AddPicture(DrawList& list, const Texture* texture, const Matrix& matrix, const Rect& area,
                const AreaColors& colors, PictureMode mode, float scale) {
    if (!texture || mode == PictureMode::Simple) {
        return WriteQuad(list.AddQuads(texture, 1), matrix, area, WHOLE_TEXTURE, colors);
    }
    // Divider::At divides by these lengths.
    if (area.size.x <= 0 || area.size.y <= 0) {
        return;
    }
    const Vec2 size = texture->Size() * scale;
    const auto& [left, top, right, bottom] = texture->SliceBorders();
    const Divider columns{mode, area.size.x, size.x, left * scale, right * scale};
    // Rows begin at the bottom, so the bottom border is the first one.
    const Divider rows{mode, area.size.y, size.y, bottom * scale, top * scale};
    Vertex* quad = list.AddQuads(texture, columns.Count() * rows.Count());
    for (int y = 0; y < rows.Count(); ++y) {
        const Strip row = rows.At(y);
        AreaColors shades = colors;
        // Each row gets its share of the gradient, which so runs once over the whole area and does
        // not start again in every row.
        shades.bottom = Lerp(colors.bottom, colors.top, row.from);
        shades.top = Lerp(colors.bottom, colors.top, row.to);
        for (int x = 0; x < columns.Count(); ++x, quad += 4) {
            const Strip column = columns.At(x);
            const Vec2 from(column.from, row.from);
            const Vec2 to(column.to, row.to);
            // Pictures are measured from the top.
            const Rect part{{column.pictureFrom, 1 - row.pictureTo},
                            {column.pictureTo - column.pictureFrom, row.pictureTo - row.pictureFrom}};
            WriteQuad(quad, matrix, {area.position + from * area.size, (to - from) * area.size}, part,
                      shades);
        }
    }
}

}  // namespace engine
