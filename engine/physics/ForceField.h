#pragma once

#include "engine/physics/BodyShape.h"

namespace engine {

/// Pushes every dynamic body that reaches into the area beside it, but for those whose collisions the area
/// ignores. A gentle field leaves sleeping ones alone.
class ForceField : public Component {
public:
    float strength = 0;  // the force on each body

    FIELDS(ForceField, Component, strength)

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    friend class Simulation;

    void Push() const;

    /// Where to it pushes what is at this point; as long as a direction at most.
    virtual Vec2 DirectionAt(Vec2 point) const = 0;
};

/// Away from its object, or with a negative strength towards it.
class PointField : public ForceField {
public:
    FIELDS(PointField, ForceField)

private:
    Vec2 DirectionAt(Vec2 point) const override;
};

/// The same way everywhere: up, or whatever is up for its object.
class AreaField : public ForceField {
public:
    FIELDS(AreaField, ForceField)

private:
    Vec2 DirectionAt(Vec2 point) const override;
};

}  // namespace engine
