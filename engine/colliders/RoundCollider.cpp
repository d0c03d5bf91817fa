/*
 * Treats spheres and capsules alike, as a line with a radius around it, the sphere's line having
 * no length. InWorld works this body out anew from the transform for every question, and HalfLine
 * is all that the two shapes supply themselves. A ray is tested against the balls at both ends and
 * the tube between them.
 */
#include "engine/colliders/RoundCollider.h"

namespace engine {

namespace {

// Where a ray enters what lies within the radius of a point, or, with directions flattened along a line,
// within the radius of that endless line.
std::optional<float> Enter(Vec3 toOrigin, Vec3 direction, float radius) {
    // Solves a*t*t + 2*b*t + c = 0 for the distance t. From 5 away, straight towards a radius of
    // 1, a = 1, b = -5 and c = 24, so root = 1 and t = 4.
    const float a = glm::dot(direction, direction);
    const float b = glm::dot(direction, toOrigin);
    const float c = glm::dot(toOrigin, toOrigin) - radius * radius;
    const float root = b * b - a * c;
    // The origin is already within the radius.
    if (c <= 0) {
        return 0.0f;
    }
    // Without a > 0, a ray parallel to the line, which has no direction left when flattened, would
    // divide by 0. With b >= 0 the ray leads away or past.
    return a > 0 && b < 0 && root >= 0 ? std::optional((-b - std::sqrt(root)) / a) : std::nullopt;
}

}  // namespace

RoundCollider::Body RoundCollider::InWorld() const {
    const Matrix& matrix = GetTransform().WorldMatrix();
    // Only the place comes from the other transform; turn and scale stay those of this object.
    const Vec3 place = middle ? middle->Position() : GetTransform().ToWorld(centre);
    const Vec3 half(matrix * Vec4(HalfLine(), 0));
    // The columns' lengths are the scales of the axes: with 1, 3 and 2 the radius grows threefold.
    const float scale =
        std::max({glm::length(Vec3(matrix[0])), glm::length(Vec3(matrix[1])), glm::length(Vec3(matrix[2]))});
    return {place - half, place + half, radius * scale};
}

Bounds RoundCollider::WorldBounds() const {
    const auto [from, to, size] = InWorld();
    return {glm::min(from, to) - size, glm::max(from, to) + size};
}

std::optional<float> RoundCollider::Meet(const Camera::Ray& ray) const {
    const auto [from, to, size] = InWorld();
    std::optional<float> nearest = Enter(ray.origin - from, ray.direction, size);
    const float length = glm::distance(from, to);
    // For a single point the first ball was everything, and dividing by the length below would
    // fail.
    if (length == 0) {
        return nearest;
    }
    const auto keepNearer = [&](std::optional<float> distance) {
        if (distance && (!nearest || *distance < *nearest)) {
            nearest = distance;
        }
    };
    keepNearer(Enter(ray.origin - to, ray.direction, size));
    const Vec3 along = (to - from) / length;
    const auto flatten = [&](Vec3 vector) { return vector - along * glm::dot(vector, along); };
    const std::optional<float> side = Enter(flatten(ray.origin - from), flatten(ray.direction), size);
    if (side) {
        const float place = glm::dot(ray.origin + ray.direction * *side - from, along);
        // The tube was tested as if endless, so a hit counts only between the ends; beyond them
        // the balls decide.
        keepNearer(place >= 0 && place <= length ? side : std::nullopt);
    }
    return nearest;
}

Vec3 RoundCollider::NearestPoint(Vec3 point) const {
    const auto [from, to, size] = InWorld();
    const Vec3 line = to - from;
    const float length = glm::dot(line, line);
    // The length is squared here, which makes the quotient the fraction of the way along the line.
    // Clamped to 0 and 1, it stays on the line.
    const Vec3 onLine = length == 0 ? from : from + line * Clamp01(glm::dot(point - from, line) / length);
    const float distance = glm::distance(point, onLine);
    return distance <= size ? point : onLine + (point - onLine) * (size / distance);
}

Vec3 CapsuleCollider::HalfLine() const {
    Vec3 half(0);
    // The round ends take one radius each: height 2 and radius 0.5 leave 0.5 to either side of the
    // centre. A height below twice the radius gives a ball.
    half[static_cast<int>(direction)] = std::max(height / 2 - radius, 0.0f);
    return half;
}

}  // namespace engine
