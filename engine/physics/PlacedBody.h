#pragma once

#include <box2d/box2d.h>

#include "engine/objects/Transform.h"

namespace engine {

class BodyShape;

inline b2Vec2 ToBox2D(Vec2 vector) {
    return {vector.x, vector.y};
}
inline Vec2 FromBox2D(const b2Vec2& vector) {
    return {vector.x, vector.y};
}

/// Keeps a body of the simulation and an object's transform at the same place. Within the module only.
class PlacedBody {
public:
    /// A led one goes where its transform goes and rests otherwise; the others move by themselves.
    PlacedBody(Transform& transform, b2BodyDef definition, bool isLed);
    ~PlacedBody();
    PlacedBody(const PlacedBody&) = delete;
    PlacedBody& operator=(const PlacedBody&) = delete;

    b2Body& Body() const { return *body; }
    Vec2 Velocity() const { return FromBox2D(body->GetLinearVelocity()); }

    b2Fixture* AddShape(BodyShape& shape);
    void RemoveShape(BodyShape& shape);
    /// As heavy as this, however large its shapes are; what has no mass of its own is as heavy as it is
    /// large.
    void SetMass(float newMass);

    /// Before the steps of this frame: who set the transform meanwhile moves the body there at once, and a
    /// moving parent carries it along within this time.
    void TakePlace(float time);
    /// After them.
    void GivePlace();

private:
    struct Place {
        Vec2 position{0};
        float angle = 0;  // in radians
        Vec3 local{0};
        Vec2 scale{1};
    };
    Place Look(float lastAngle) const;
    void FitShapes();

    Transform& transform;
    b2Body* body;
    bool isLed;
    float mass = 0;
    Place seen;
    b2Vec2 carriedBy{0, 0};
    float turnedBy = 0;
};

}  // namespace engine
