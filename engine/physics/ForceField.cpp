/*
 * While enabled, a field stands in the simulation's list, and Push applies its force to the bodies
 * of the shapes that overlap the BodyShape on its object. Subclasses choose the direction, and
 * strength scales it.
 */
#include "engine/physics/ForceField.h"

#include "engine/physics/Physics.h"
#include "engine/physics/PlacedBody.h"
#include "engine/physics/Simulation.h"

namespace engine {

void ForceField::OnEnabled() {
    Simulation::Instance().fields.push_back(this);
}

void ForceField::OnDisabled() {
    std::erase(Simulation::Instance().fields, this);
}

void ForceField::Push() const {
    constexpr float GENTLE = 0.2f;  // as a share of gravity
    static std::vector<BodyShape*> found;
    const auto* area = Get<BodyShape>();
    if (strength == 0 || !area) {
        return;
    }
    area->FindOverlapping(found);
    for (const BodyShape* each : found) {
        if (std::ranges::find(area->ignored, each) != area->ignored.end()) {
            continue;
        }
        b2Body& body = each->body->Body();
        // A weaker force still moves bodies that are awake but lets sleeping ones rest.
        const bool wakes = std::abs(strength) > GENTLE * Physics::GRAVITY * body.GetMass();
        body.ApplyForceToCenter(ToBox2D(strength * DirectionAt(FromBox2D(body.GetPosition()))), wakes);
    }
}

Vec2 PointField::DirectionAt(Vec2 point) const {
    // Near the middle it fades, or what it draws would tremble there.
    constexpr float NEAR = 0.25f;
    const Vec2 way = point - Vec2(GetTransform().Position());
    // Points away from the middle, with length 1 from NEAR outwards. At a distance of 0.1 it is
    // 0.4, and in the middle 0 without a division by zero.
    return way / std::max(glm::length(way), NEAR);
}

Vec2 AreaField::DirectionAt(Vec2) const {
    // The object's own y axis in the world, freed of its scale.
    return glm::normalize(Vec2(GetTransform().WorldMatrix()[1]));
}

}  // namespace engine
