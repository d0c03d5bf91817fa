/*
 * Carries places both ways between a transform and its body. TakePlace brings what changed in the
 * transform to the body before the steps, and GivePlace writes back afterwards where the body
 * went. Both rely on seen, the place the two last agreed on, so that the body's own movement isn't
 * taken for a move from outside. Carrying is done with extra speed for the steps, so each
 * TakePlace needs its GivePlace.
 */
#include "engine/physics/PlacedBody.h"

#include "engine/physics/BodyShape.h"
#include "engine/physics/Simulation.h"

namespace engine {

namespace {

// What comes from further away within one frame was put there and has pushed nothing on its way.
constexpr float FARTHEST_WAY = 3;

}  // namespace

// The order of the members matters: Look reads transform, so transform must be declared before
// seen.
PlacedBody::PlacedBody(Transform& transform, b2BodyDef definition, bool isLed)
    : transform(transform), isLed(isLed), seen(Look(0)) {
    definition.position = ToBox2D(seen.position);
    definition.angle = seen.angle;
    body = Simulation::Instance().Add(*this, definition);
}

PlacedBody::~PlacedBody() {
    Simulation::Instance().Remove(*this);
}

b2Fixture* PlacedBody::AddShape(BodyShape& shape) {
    const std::unique_ptr<b2Shape> made = shape.MakeShape();
    b2FixtureDef definition;
    definition.shape = made.get();
    definition.density = 1;
    definition.friction = shape.friction;
    definition.restitution = shape.bounciness;
    definition.isSensor = shape.isArea;
    // ShapeOf reads this back, so the shape must outlive its fixture and stay at its address.
    definition.userData.pointer = reinterpret_cast<uintptr_t>(&shape);
    b2Fixture* added = body->CreateFixture(&definition);
    FitShapes();
    return added;
}

void PlacedBody::RemoveShape(BodyShape& shape) {
    body->DestroyFixture(shape.fixture);
    // Box2D works out the mass anew from the shapes that are left, so the wanted one is set again.
    SetMass(mass);
}

void PlacedBody::SetMass(float newMass) {
    mass = newMass;
    body->ResetMassData();
    // With a density of 1 this is the area of the shapes. A mass of 0 leaves it at that.
    const float present = body->GetMass();
    if (mass > 0 && present > 0 && body->GetType() == b2_dynamicBody) {
        b2MassData data;
        body->GetMassData(&data);
        data.mass = mass;
        // The inertia grows and shrinks with the mass: shapes of 4 that shall weigh 2 keep half of
        // it.
        data.I *= mass / present;
        body->SetMassData(&data);
    }
}

PlacedBody::Place PlacedBody::Look(float lastAngle) const {
    const Matrix& matrix = transform.WorldMatrix();
    const bool hasDirection = matrix[0].x != 0 || matrix[0].y != 0;  // not while it is scaled to nothing
    return {Vec2(matrix[3]),
            hasDirection ? std::atan2(matrix[0].y, matrix[0].x) : lastAngle,
            transform.LocalPosition(),
            {glm::length(Vec2(matrix[0])), glm::length(Vec2(matrix[1]))}};
}

void PlacedBody::FitShapes() {
    // Takes the turn out of the world matrix, since the body turns its shapes itself. What is
    // turned by 90 degrees and scaled by 2 keeps only the 2. It uses seen.angle, so seen must be
    // up to date.
    const glm::mat2 toBody = glm::inverse(glm::mat2(std::cos(seen.angle), std::sin(seen.angle),
                                                    -std::sin(seen.angle), std::cos(seen.angle))) *
                             glm::mat2(transform.WorldMatrix());
    for (b2Fixture* each = body->GetFixtureList(); each; each = each->GetNext()) {
        Simulation::ShapeOf(*each).Fit(*each->GetShape(), toBody);
    }
    body->SetTransform(body->GetPosition(), body->GetAngle());  // also tells where the shapes reach to now
    SetMass(mass);
}

void PlacedBody::TakePlace(float time) {
    constexpr float UNMOVED = 0.0001f;
    constexpr float SAME_SCALE = 0.01f;
    const Place now = Look(seen.angle);
    const Vec2 way = now.position - seen.position;
    // The short way round: from 179 to -179 degrees it is 2, not -358.
    const float turn = std::remainder(now.angle - seen.angle, glm::two_pi<float>());
    const bool isResized = glm::distance(now.scale, seen.scale) > SAME_SCALE;
    const bool isMoved = glm::length(way) > UNMOVED || std::abs(turn) > UNMOVED;
    if (!isMoved && !isResized) {
        return;
    }
    // When the place in the world changed but not the one below the parent, the parent has moved.
    const bool isCarried = (isLed || now.local == seen.local) && glm::length(way) < FARTHEST_WAY;
    seen = now;
    if (isResized) {
        FitShapes();
    }
    if (!isMoved) {
        return;
    }
    if (!isCarried) {
        body->SetTransform(ToBox2D(now.position), now.angle);
        body->SetAwake(true);
        return;
    }
    // Box2D gives static bodies no speed, so a led one becomes kinematic when it is first carried.
    if (isLed && body->GetType() == b2_staticBody) {
        body->SetType(b2_kinematicBody);
    }
    // A body that is led may lag behind by what was too little to count before.
    const Vec2 wayLeft = isLed ? now.position - FromBox2D(body->GetPosition()) : way;
    // Box2D divides the speed by 1 + step * damping, which is made up for here. A way of 0.1 in
    // one step of 0.02 needs a speed of 5, and with a damping of 1 it needs 5.1.
    carriedBy = (1 + time * body->GetLinearDamping()) / time * ToBox2D(wayLeft);
    turnedBy = (1 + time * body->GetAngularDamping()) / time * turn;
    body->SetAwake(true);
    body->SetLinearVelocity(body->GetLinearVelocity() + carriedBy);
    body->SetAngularVelocity(body->GetAngularVelocity() + turnedBy);
}

void PlacedBody::GivePlace() {
    constexpr float SAME_PLACE = 0.001f;
    if (carriedBy.LengthSquared() > 0 || turnedBy != 0) {
        // The added speed was meant for these steps alone.
        body->SetLinearVelocity(body->GetLinearVelocity() - carriedBy);
        body->SetAngularVelocity(body->GetAngularVelocity() - turnedBy);
        carriedBy.SetZero();
        turnedBy = 0;
    } else if (!body->IsAwake() &&
               glm::distance(FromBox2D(body->GetPosition()), seen.position) < SAME_PLACE) {
        return;  // many steps at once can bring a body far before it sleeps
    }
    if (isLed || body->GetType() == b2_staticBody) {
        return;
    }
    transform.SetPosition({FromBox2D(body->GetPosition()), transform.Position().z});
    transform.SetRotation(FromEuler({0, 0, glm::degrees(body->GetAngle())}));
    // Read back from the transform, so that the next TakePlace finds no change unless somebody
    // else makes one.
    seen = Look(seen.angle);
}

}  // namespace engine
