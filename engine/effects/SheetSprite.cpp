/*
 * Picks a cell of the sheet from the values of the look, and draws it as a single quad with the
 * sprite's own plane, area and colours.
 */
#include "engine/effects/SheetSprite.h"

#include <glm/gtc/quaternion.hpp>

#include "engine/base/Time.h"
#include "engine/draw/Camera.h"
#include "engine/objects/Transform.h"

namespace engine {

namespace {

Vec2 GridOf(const LookValues& look) {
    constexpr Vec4 ONE(1);
    // At least one cell each way, since the grid is divided by.
    return glm::max(Vec2(1), Vec2(look.Get("_GridX", ONE).x, look.Get("_GridY", ONE).x));
}

}  // namespace

int SheetSprite::Frame() const {
    const Vec2 grid = GridOf(look);
    // A grid of 4 by 2 with an end offset of 2 runs through frames 0 to 5.
    const float count = std::max(1.0f, grid.x * grid.y - look.Get("_EndFrameOffset").x);
    const double frame = look.Get("_AutoUpdate").x > 0
                             ? std::fmod(Time::Now() * look.Get("_AnimationSpeed").x, count)
                             : look.Get("_CurrentFrame").x;
    return std::clamp(static_cast<int>(frame), 0, static_cast<int>(grid.x * grid.y) - 1);
}

Rect SheetSprite::Area() const {
    const Rect whole = SpriteRenderer::Area();
    // With a size of its own the area stays whole; otherwise it shrinks to one cell.
    const Vec2 grid = size ? Vec2(1) : GridOf(look);
    return {whole.position / grid, whole.size / grid};
}

void SheetSprite::Draw(DrawList& list, const Camera& camera) {
    if (!sprite || color.a <= 0) {
        return;
    }
    Matrix matrix = Plane();
    if (look.Get("_Billboard").x > 0) {
        // Takes the object's rotation out and puts the camera's in; the position stays.
        const Quaternion turn = camera.GetTransform().Rotation() * glm::inverse(GetTransform().Rotation());
        matrix[0] = Vec4(turn * Vec3(matrix[0]), 0);
        matrix[1] = Vec4(turn * Vec3(matrix[1]), 0);
    }
    const int columns = static_cast<int>(GridOf(look).x);
    const Vec2 cell = Vec2(1) / GridOf(look);
    // Frame 5 of 4 columns and 2 rows lies in column 1, row 1, at (0.25, 0.5).
    const Vec2 place(Frame() % columns, Frame() / columns);
    WriteQuad(list.AddQuads(sprite.get(), 1), matrix, Area(), {place * cell, cell}, Colors());
}

}  // namespace engine
