#include "engine/colliders/Collider.h"

namespace engine {

namespace {

std::vector<Collider*> running;

}  // namespace

const std::vector<Collider*>& Collider::Running() {
    return running;
}

bool Collider::Touches(const Collider& other) const {
    constexpr int ROUNDS = 12;
    constexpr float NEAR_ENOUGH = 0.001f;
    const Bounds own = WorldBounds();
    const Bounds others = other.WorldBounds();
    if (glm::any(glm::lessThan(own.max, others.min)) || glm::any(glm::lessThan(others.max, own.min))) {
        return false;
    }
    // From each body to the nearest point of the other, to and fro, until they meet or come no nearer.
    Vec3 point = own.Centre();
    for (int i = 0; i < ROUNDS; ++i) {
        const Vec3 onOther = other.NearestPoint(point);
        point = NearestPoint(onOther);
        if (glm::distance(point, onOther) < NEAR_ENOUGH) {
            return true;
        }
    }
    return false;
}

void Collider::OnEnabled() {
    running.push_back(this);
}

void Collider::OnDisabled() {
    std::erase(running, this);
}

}  // namespace engine
