#pragma once

#include <memory>
#include <vector>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "engine/objects/Transform.h"

class b2Fixture;
class b2Shape;

namespace engine {

class PlacedBody;

/// What a thing touches others with. It belongs to the RigidBody on its object. Without one it is a wall, or,
/// when tweens or parents move it, something that pushes whatever is in its way. Its fields count from the
/// moment when it is switched on; it grows and shrinks with its object.
class BodyShape : public Component {
public:
    bool isArea = false;  // others pass through it; for detectors and force fields
    float friction = 0.4f;
    float bounciness = 0;

    BodyShape();
    ~BodyShape() override;

    /// Told after the step in which they met, so handlers may do anything to both.
    Event<void(BodyShape& other)> Touched;

    /// Whether it leans on anything now.
    bool IsTouching() const;

    /// Lets the two pass through each other, also when they touch already, or ends that.
    void IgnoreCollisions(BodyShape& other, bool isIgnored);

    /// All other shapes that overlap this one now, whether they move, rest or sleep.
    void FindOverlapping(std::vector<BodyShape*>& found) const;

    FIELDS(BodyShape, Component, isArea, friction, bounciness)

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnDestroyed() override;

private:
    friend class RigidBody;
    friend class PlacedBody;
    friend class Simulation;
    friend class ForceField;

    virtual std::unique_ptr<b2Shape> MakeShape() const = 0;
    /// The matrix leads from this object to the body; it also holds the object's size.
    virtual void Fit(b2Shape& shape, const glm::mat2& toBody) const = 0;

    std::unique_ptr<PlacedBody> ownBody;  // of a shape without a RigidBody
    PlacedBody* body = nullptr;
    b2Fixture* fixture = nullptr;
    std::vector<BodyShape*> ignored;
};

class CircleShape : public BodyShape {
public:
    Vec2 centre{0};
    float radius = 0.5f;

    FIELDS(CircleShape, BodyShape, centre, radius)

private:
    std::unique_ptr<b2Shape> MakeShape() const override;
    void Fit(b2Shape& shape, const glm::mat2& toBody) const override;
};

class BoxShape : public BodyShape {
public:
    Vec2 centre{0};
    Vec2 size{1};

    FIELDS(BoxShape, BodyShape, centre, size)

private:
    std::unique_ptr<b2Shape> MakeShape() const override;
    void Fit(b2Shape& shape, const glm::mat2& toBody) const override;
};

}  // namespace engine
