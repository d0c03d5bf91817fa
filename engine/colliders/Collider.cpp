#include "engine/colliders/Collider.h"

namespace engine {

namespace {

std::vector<Collider*> running;

}  // namespace

const std::vector<Collider*>& Collider::Running() {
    return running;
}

void Collider::OnEnabled() {
    running.push_back(this);
}

void Collider::OnDisabled() {
    std::erase(running, this);
}

}  // namespace engine
