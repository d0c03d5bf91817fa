/*
 * Owns a PlacedBody while it is enabled and passes speeds, pushes and settings on to it. Without
 * one, type and gravity scale are still kept for the next time, while speeds and pushes are lost.
 */
#include "engine/physics/RigidBody.h"

#include "engine/physics/BodyShape.h"
#include "engine/physics/PlacedBody.h"

namespace engine {

namespace {

b2BodyType ToBox2D(BodyType type) {
    switch (type) {
        case BodyType::Dynamic:
            return b2_dynamicBody;
        case BodyType::Kinematic:
            return b2_kinematicBody;
        case BodyType::Static:
            break;
    }
    return b2_staticBody;
}

}  // namespace

// Defined here, where PlacedBody is complete, because the unique_ptr must be able to delete it.
RigidBody::RigidBody() = default;
RigidBody::~RigidBody() = default;

void RigidBody::OnEnabled() {
    b2BodyDef definition;
    definition.type = ToBox2D(type);
    definition.linearDamping = drag;
    definition.angularDamping = spinDrag;
    definition.gravityScale = gravityScale;
    body = std::make_unique<PlacedBody>(GetTransform(), definition, false);
    for (BodyShape* each : Owner().GetAll<BodyShape>()) {
        if (each->IsRunning()) {
            each->OnDisabled();  // it may have managed without this body until now
            each->OnEnabled();
        }
    }
    // Only after the shapes were added, since the mass is spread over them.
    body->SetMass(mass);
}

void RigidBody::OnDisabled() {
    // The shapes must let go of the body while it still exists.
    for (BodyShape* each : Owner().GetAll<BodyShape>()) {
        if (each->body) {
            each->OnDisabled();
        }
    }
    body = nullptr;
}

void RigidBody::SetType(BodyType newType) {
    type = newType;
    if (body) {
        body->Body().SetType(ToBox2D(type));
        // Box2D works out the mass from the shapes when the type changes, so ours is set again.
        body->SetMass(mass);
    }
}

Vec2 RigidBody::Velocity() const {
    return body ? body->Velocity() : Vec2(0);
}

void RigidBody::SetVelocity(Vec2 velocity) {
    if (body) {
        body->Body().SetLinearVelocity(ToBox2D(velocity));
    }
}

void RigidBody::SetSpin(float spin) {
    if (body) {
        body->Body().SetAngularVelocity(glm::radians(spin));
    }
}

void RigidBody::SetGravityScale(float scale) {
    // Nothing may be woken by being told what it knows.
    if (scale == gravityScale) {
        return;
    }
    gravityScale = scale;
    if (body) {
        body->Body().SetGravityScale(scale);
        // Box2D doesn't wake a body for this, and a sleeping one would stay where it is.
        body->Body().SetAwake(true);
    }
}

void RigidBody::Push(Vec2 impulse) {
    if (body) {
        body->Body().ApplyLinearImpulseToCenter(ToBox2D(impulse), true);
    }
}

bool RigidBody::IsAsleep() const {
    return !body || !body->Body().IsAwake();
}

}  // namespace engine
