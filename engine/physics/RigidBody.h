#pragma once

#include <memory>

#include "engine/base/Enums.h"
#include "engine/objects/Component.h"
#include "engine/objects/Transform.h"

namespace engine {

class PlacedBody;

/// What moves a body: everything, only its own speed and whoever sets its place, or nothing.
enum class BodyType { Dynamic, Kinematic, Static };
ENUM_NAMES(BodyType, Dynamic, Kinematic, Static)

/// Lets the BodyShapes beside it fall, roll and bounce as one thing. Its transform always tells where it is,
/// and setting that moves it there. Below a moving parent it is carried along, and goes on falling and
/// rolling meanwhile: so a claw holds a prize. At rest it sleeps and costs nothing.
class RigidBody : public Component {
public:
    RigidBody();
    ~RigidBody() override;

    BodyType Type() const { return type; }
    /// It keeps its speed, but for a static one.
    void SetType(BodyType newType);

    float Mass() const { return mass; }

    /// In units a second, seen from the parent that carries it.
    Vec2 Velocity() const;
    void SetVelocity(Vec2 velocity);
    /// In degrees a second.
    void SetSpin(float spin);

    float GravityScale() const { return gravityScale; }
    void SetGravityScale(float scale);

    /// A sudden push; the heavier the body, the less it does.
    void Push(Vec2 impulse);

    bool IsAsleep() const;

    FIELDS(RigidBody, Component, type, mass, gravityScale, drag, spinDrag)

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    friend class BodyShape;

    BodyType type{};
    float mass = 1;
    float gravityScale = 1;
    float drag = 0;      // how quickly it loses its speed, as a share a second
    float spinDrag = 0;  // the same for its spin

    std::unique_ptr<PlacedBody> body;  // while it is running
};

}  // namespace engine
