/*
 * Keeps a list of timed points behind a moving object and draws them as a ribbon. LateUpdate drops
 * the points that are too old and adds new ones at the back, so the list runs from oldest to
 * newest. Draw turns it into ribbon points and ends at the object itself.
 */
#include "engine/effects/Streak.h"

#include "engine/base/Time.h"
#include "engine/objects/Transform.h"

namespace engine {

void Streak::LateUpdate() {
    const double now = Time::Now();
    const Vec3 position = GetTransform().Position();
    // Old points go first: a resting object whose last point has expired gets a fresh one in the
    // same call.
    std::erase_if(points, [&](const Point& each) { return now - each.time > duration; });
    if (points.empty() || glm::distance(points.back().position, position) >= pointDistance) {
        points.push_back({position, now});
    }
}

float Streak::Length() const {
    float length = 0;
    Vec3 last = GetTransform().Position();
    for (auto each = points.rbegin(); each != points.rend(); ++each) {
        length += glm::distance(last, each->position);
        last = each->position;
    }
    return length;
}

Bounds Streak::WorldBounds() const {
    Bounds bounds{GetTransform().Position(), GetTransform().Position()};
    for (const Point& each : points) {
        bounds.min = glm::min(bounds.min, each.position);
        bounds.max = glm::max(bounds.max, each.position);
    }
    return bounds;
}

void Streak::Draw(DrawList& list, const Camera& camera) {
    constexpr float SHORTEST = 0.001f;
    const float scale = GetTransform().WorldScale().y;
    const auto add = [&](Vec3 position, double time) {
        // Age as a share of the duration: 0 at the object, 1 at the end. With a duration of 0.5,
        // an age of 0.25 gives 0.5. SHORTEST prevents a division by zero.
        const float place =
            std::min(1.0f, static_cast<float>(Time::Now() - time) / std::max(duration, SHORTEST));
        Color color = Lerp(startColor, endColor, place);
        color.a *= ValueAt(alphaKeys, place);
        ribbon.push_back({position, Lerp(startWidth, endWidth, place) * scale, color, place});
    };
    ribbon.clear();
    for (const Point& each : points) {
        add(each.position, each.time);
    }
    // Closes the gap of less than pointDistance between the newest point and the object.
    if (points.empty() || points.back().position != GetTransform().Position()) {
        add(GetTransform().Position(), Time::Now());
    }
    DrawRibbon(list, camera, ribbon, texture.get(), isGlowing ? Blend::Add : Blend::Normal);
}

}  // namespace engine
