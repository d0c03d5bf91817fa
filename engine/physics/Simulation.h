/*
 * Keeps the Box2D world and the lists of what takes part in it. Take lets the bodies take their
 * places, pushes and steps, and lets them give their places back. Only then does it tell of
 * touches and let the detectors look, so handlers run outside the steps.
 */
#pragma once

#include <box2d/box2d.h>

#include <memory>
#include <vector>

#include "engine/base/Ref.h"

namespace engine {

class BodyShape;
class ForceField;
class PlacedBody;
class ShapeDetector;

/// Everything that takes part in the physics, and the library's world in which it does. Within the module
/// only.
class Simulation : private b2ContactListener, private b2ContactFilter {
public:
    static Simulation& Instance();

    // Works only for fixtures made by PlacedBody::AddShape, which stores the pointer.
    static BodyShape& ShapeOf(b2Fixture& fixture) {
        return *reinterpret_cast<BodyShape*>(fixture.GetUserData().pointer);
    }

    b2Body* Add(PlacedBody& placed, const b2BodyDef& definition);
    void Remove(PlacedBody& placed);

    void Update() { Take(CountSteps()); }
    void Take(int steps);

    const b2World& World() const { return *world; }

    std::vector<ShapeDetector*> detectors;
    std::vector<ForceField*> fields;
    float fixedStep;

private:
    Simulation();

    void MakeWorld();
    int CountSteps();
    void TellWhoTouched();

    void BeginContact(b2Contact* contact) override;
    void PostSolve(b2Contact*, const b2ContactImpulse* push) override;
    bool ShouldCollide(b2Fixture* a, b2Fixture* b) override;

    std::unique_ptr<b2World> world;
    std::vector<PlacedBody*> bodies;
    std::vector<std::pair<Ref<BodyShape>, Ref<BodyShape>>> touched;
    // May be below zero: 0.8 of a step counts as a whole one and leaves -0.2.
    float timeLeft = 0;
    bool isAnythingWedged = false;
};

}  // namespace engine
