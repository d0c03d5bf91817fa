#pragma once

#include "engine/base/Enums.h"
#include "engine/base/OrderedMap.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/Texture.h"

/// Writes pictures into a draw list. Whatever shows a picture on a rectangle uses these.
namespace engine {

/// How a picture fills an area: stretched, repeated in its own size, or stretched between borders that keep
/// theirs.
enum class PictureMode { Simple, Tiled, Sliced };
ENUM_NAMES(PictureMode, Simple, Tiled, Sliced)

/// Named settings of how something looks, such as "_Color1". Numbers stand in the first component.
using LookValues = OrderedMap<std::string, Vec4>;
/// A colour as such a setting.
inline Vec4 ToLook(const Color& color) {
    return {color.r, color.g, color.b, color.a};
}

/// The colours of an area: those that multiply the picture, from top to bottom, and one that covers it.
struct AreaColors {
    Color top;
    Color bottom;
    Color fill = CLEAR;

    explicit AreaColors(const Color& color) : top(color), bottom(color) {}
    /// Uses the settings "_Color1" (top), "_Color2" (bottom) and "_OverlayColor" (fill) where they are given.
    AreaColors(const Color& color, const LookValues& look);
};

inline constexpr Rect WHOLE_TEXTURE{{0, 0}, {1, 1}};

/// Writes one quad: the area lies in the plane of the matrix, the part in the texture, from its upper left
/// corner.
void WriteQuad(Vertex* quad, const Matrix& matrix, const Rect& area, const Rect& part,
               const AreaColors& colors);

/// Fills an area with a picture. The scale is how large a unit of the picture is in the plane of the matrix;
/// it only matters to pictures that repeat or have borders.
void AddPicture(DrawList& list, const Texture* texture, const Matrix& matrix, const Rect& area,
                const AreaColors& colors, PictureMode mode = PictureMode::Simple, float scale = 1);

}  // namespace engine
