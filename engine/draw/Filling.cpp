/*
 * Adds the part of a picture that an amount between 0 and 1 uncovers. Straight fillings lay the
 * picture out flat, cut each quad at one line and only then move it into the world. Round ones
 * replace the picture with triangles around its middle, up to the angle reached.
 */
#include "engine/draw/Filling.h"

#include <array>

namespace engine {

namespace {

// Moves the far side of a quad back to where the filled part ends. Beyond that nothing is left of it.
void CutQuad(Vertex* quad, int axis, float end) {
    // With corners counted from the lower left, filling to the right moves 3 and 2 towards 0 and
    // 1; filling upwards moves 1 and 2 towards 0 and 3.
    const int near[] = {0, axis == 0 ? 1 : 3};
    const int far[] = {axis == 0 ? 3 : 1, 2};
    for (int i = 0; i < 2; ++i) {
        const Vertex& from = quad[near[i]];
        Vertex& to = quad[far[i]];
        const float length = to.position[axis] - from.position[axis];
        // A quad from 0 to 10 with the end at 4 keeps a share of 0.4, in position and texture
        // alike. One without length gets 0, which avoids a division by zero.
        const float share = length > 0 ? Clamp01((end - from.position[axis]) / length) : 0;
        to.position = Lerp(from.position, to.position, share);
        to.uv = Lerp(from.uv, to.uv, share);
    }
}

// The middle and two points of the border, for each stretch of the border between two corners.
void CutRound(DrawList& list, const Texture* texture, const Vertex (&whole)[4], float amount) {
    // Degrees run clockwise from the top. The inner bends are the corners of the area, which a
    // straight edge across them would cut off. An amount of 0.3 ends at 108 and gives two pieces,
    // 0 to 45 and 45 to 108.
    constexpr std::array<float, 6> BENDS{0, 45, 135, 225, 315, 360};
    const auto onBorder = [](float degrees) {
        const float angle = glm::radians(degrees);
        const Vec2 direction(std::sin(angle), std::cos(angle));
        // Dividing by the larger part stretches the direction to the edge of the unit square: 90
        // degrees gives (1, 0.5).
        return Vec2(0.5f) + direction / (2 * std::max(std::abs(direction.x), std::abs(direction.y)));
    };
    const auto write = [&whole](Vertex& vertex, Vec2 place) {
        vertex = whole[place.y < 0.5f ? 0 : 1];
        const auto at = [place](auto lowLeft, auto highLeft, auto highRight) {
            return lowLeft + (highRight - highLeft) * place.x + (highLeft - lowLeft) * place.y;
        };
        vertex.position = at(whole[0].position, whole[1].position, whole[2].position);
        vertex.uv = at(whole[0].uv, whole[1].uv, whole[2].uv);
    };
    const float end = amount * 360;
    for (size_t i = 0; i + 1 < BENDS.size() && BENDS[i] < end; ++i) {
        Vertex* quad = list.AddQuads(texture, 1);
        write(quad[0], Vec2(0.5f));
        write(quad[1], onBorder(BENDS[i]));
        write(quad[2], onBorder(std::min(BENDS[i + 1], end)));
        // The middle again, so the quad's second triangle is empty.
        write(quad[3], Vec2(0.5f));
    }
}

}  // namespace

void AddFilledPicture(DrawList& list, const Texture* texture, const Matrix& matrix, const Rect& area,
                      const AreaColors& colors, PictureMode mode, float scale, FillDirection direction,
                      float amount) {
    if (amount >= 1) {
        return AddPicture(list, texture, matrix, area, colors, mode, scale);
    }
    if (amount <= 0) {
        return;
    }
    if (direction == FillDirection::Round) {
        Vertex whole[4];
        WriteQuad(whole, matrix, area, WHOLE_TEXTURE, colors);
        return CutRound(list, texture, whole, amount);
    }
    // The whole picture is first laid out flat, where its quads are easy to cut.
    static DrawList flat;
    flat.Clear();
    AddPicture(flat, texture, Matrix(1), area, colors, mode, scale);
    const std::vector<Vertex>& vertices = flat.Vertices();
    const int axis = direction == FillDirection::Right ? 0 : 1;
    // An area that starts at 20 and is 200 long ends at 70 for an amount of 0.25.
    const float end = area.position[axis] + area.size[axis] * amount;
    Vertex* quad = list.AddQuads(texture, static_cast<int>(vertices.size() / 4));
    std::ranges::copy(vertices, quad);
    for (size_t i = 0; i < vertices.size(); i += 4, quad += 4) {
        CutQuad(quad, axis, end);
        // The matrix may turn the picture, so it is applied after the cut, which works along a
        // plain axis.
        for (int corner = 0; corner < 4; ++corner) {
            quad[corner].position = Vec3(matrix * Vec4(quad[corner].position, 1));
        }
    }
}

}  // namespace engine
