/*
 * Draws a picture as a stack of strips whose corners are shifted by a wind push. The push comes
 * from the time and the object's place, and is weighted by the height of each strip's edges.
 * Without wind values the plain sprite is drawn.
 */
#include "engine/effects/SwayingSprite.h"

#include "engine/base/Time.h"
#include "engine/objects/Transform.h"

namespace engine {

namespace {

constexpr int STRIPS = 6;  // that a picture is bent in, one above the other

// How far the wind pushes at this moment, sideways and into the depth.
Vec2 FindPush(const LookValues& look, Vec3 place) {
    constexpr Vec4 SPEEDS(0.7f, 1.3f, 2.1f, 3.7f);
    const float time = static_cast<float>(Time::Now()) * look.Get("_WindSpeed").x + look.Get("_TimeOffset").x;
    // The place shifts the phase, so objects with different x + z sway out of step.
    const Vec4 phase = SPEEDS * time + Vec4(place.x + place.z) * look.Get("_WaveSize").x;
    const Vec4 waves(std::sin(phase.x), std::sin(phase.y), std::sin(phase.z), std::sin(phase.w));
    const float swing = look.Get("_SineIntensity").x * std::sin(time);
    return {glm::dot(waves, look.Get("_WaveAlongX")) + swing, glm::dot(waves, look.Get("_WaveAlongZ"))};
}

}  // namespace

void SwayingSprite::Draw(DrawList& list, const Camera& camera) {
    if (!sprite || !look.Contains("_WindSpeed")) {
        return SpriteRenderer::Draw(list, camera);
    }
    const Matrix matrix = Plane();
    const Vec2 push = FindPush(look, GetTransform().Position());
    const bool hangs = look.Get("_FlipMask").x > 0;
    const float hold = look.Get("_MaskIntensity").x;
    const auto pushAt = [&](float height) {
        const float distance = hangs ? 1 - height : height;
        // With hold at 1 the push grows with the square of the distance: halfway up it is a
        // quarter. With hold at 0 every height gets the full push.
        const Vec2 own = push * Lerp(1.0f, distance * distance, hold);
        return Vec3(own.x, 0, own.y);
    };
    const Rect area = Area();
    Vertex* quad = list.AddQuads(sprite.get(), STRIPS);
    for (int i = 0; i < STRIPS; ++i, quad += 4) {
        const float from = static_cast<float>(i) / STRIPS;
        const float to = static_cast<float>(i + 1) / STRIPS;
        const Rect strip{{area.position.x, area.position.y + from * area.size.y},
                         {area.size.x, area.size.y / STRIPS}};
        // The picture's vertical coordinate runs against the height: strip 0 takes the part from
        // 5/6 to 1.
        WriteQuad(quad, matrix, strip, {{0, 1 - to}, {1, to - from}}, Colors());
        // Corners 0 and 3 move with the strip's `from` edge, 1 and 2 with its `to` edge.
        // Neighbouring strips get the same push at their common edge, so no gap opens.
        quad[0].position += pushAt(from);
        quad[1].position += pushAt(to);
        quad[2].position += pushAt(to);
        quad[3].position += pushAt(from);
    }
}

}  // namespace engine
