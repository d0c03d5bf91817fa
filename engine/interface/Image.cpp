#include "engine/interface/Image.h"

#include <array>

namespace engine {

namespace {

// Moves the far side of a quad back to where the filled part ends. Beyond that nothing is left of it.
void CutQuad(Vertex* quad, int axis, float end) {
    const int near[] = {0, axis == 0 ? 1 : 3};
    const int far[] = {axis == 0 ? 3 : 1, 2};
    for (int i = 0; i < 2; ++i) {
        const Vertex& from = quad[near[i]];
        Vertex& to = quad[far[i]];
        const float length = to.position[axis] - from.position[axis];
        const float share = length > 0 ? Clamp01((end - from.position[axis]) / length) : 0;
        to.position = Lerp(from.position, to.position, share);
        to.uv = Lerp(from.uv, to.uv, share);
    }
}

// The middle and two points of the border, for each stretch of the border between two corners.
void CutRound(DrawList& list, const Texture* texture, const Vertex (&whole)[4], float amount) {
    constexpr std::array<float, 6> BENDS{0, 45, 135, 225, 315, 360};
    const auto onBorder = [](float degrees) {
        const float angle = glm::radians(degrees);
        const Vec2 direction(std::sin(angle), std::cos(angle));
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
        write(quad[3], Vec2(0.5f));
    }
}

}  // namespace

void Image::Draw(DrawList& list, float alpha) {
    if (color.a * alpha <= 0 || fillAmount <= 0) {
        return;
    }
    const AreaColors colors(color.WithAlpha(color.a * alpha), look);
    const Matrix& matrix = GetTransform().WorldMatrix();
    const Rect area = Area();
    if (fillAmount >= 1) {
        return AddPicture(list, sprite.get(), matrix, area, colors, mode);
    }
    if (fillDirection == FillDirection::Round) {
        Vertex whole[4];
        WriteQuad(whole, matrix, area, WHOLE_TEXTURE, colors);
        return CutRound(list, sprite.get(), whole, fillAmount);
    }
    // The whole picture is first laid out flat, where its quads are easy to cut.
    static DrawList flat;
    flat.Clear();
    AddPicture(flat, sprite.get(), Matrix(1), area, colors, mode);
    const std::vector<Vertex>& vertices = flat.Vertices();
    const int axis = fillDirection == FillDirection::Right ? 0 : 1;
    const float end = area.position[axis] + area.size[axis] * fillAmount;
    Vertex* quad = list.AddQuads(sprite.get(), static_cast<int>(vertices.size() / 4));
    std::ranges::copy(vertices, quad);
    for (size_t i = 0; i < vertices.size(); i += 4, quad += 4) {
        CutQuad(quad, axis, end);
        for (int corner = 0; corner < 4; ++corner) {
            quad[corner].position = Vec3(matrix * Vec4(quad[corner].position, 1));
        }
    }
}

Tween Image::TweenFill(float to, float duration) {
    return Tween::To(
        this, [this] { return fillAmount; }, [this](float value) { fillAmount = value; }, to, duration);
}

Rect Image::Area() const {
    const Rect rect = GetRect().LocalRect();
    if (!sprite || !isKeepingAspect) {
        return rect;
    }
    const Vec2 fit = rect.size / sprite->Size();
    const Vec2 size = sprite->Size() * std::min(fit.x, fit.y);
    return {rect.Centre() - size * 0.5f, size};
}

}  // namespace engine
