#include "engine/effects/Streak.h"

#include "engine/base/Time.h"
#include "engine/objects/Transform.h"

namespace engine {

void Streak::LateUpdate() {
    const double now = Time::Now();
    const Vec3 position = GetTransform().Position();
    std::erase_if(points, [&](const Point& each) { return now - each.time > duration; });
    if (points.empty() || glm::distance(points.back().position, position) >= pointDistance) {
        points.push_back({position, now});
    }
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
    const float scale = GetTransform().WorldScale().y;
    const auto add = [&](Vec3 position, double time) {
        const float place = std::min(1.0f, static_cast<float>(Time::Now() - time) / duration);
        Color color = Lerp(startColor, endColor, place);
        color.a *= ValueAt(alphaKeys, place);
        ribbon.push_back({position, Lerp(startWidth, endWidth, place) * scale, color, place});
    };
    ribbon.clear();
    for (const Point& each : points) {
        add(each.position, each.time);
    }
    if (points.empty() || points.back().position != GetTransform().Position()) {
        add(GetTransform().Position(), Time::Now());
    }
    DrawRibbon(list, camera, ribbon, texture.get(), isGlowing ? Blend::Add : Blend::Normal);
}

}  // namespace engine
