#include "engine/physics/Simulation.h"

#include "engine/base/Time.h"
#include "engine/physics/ForceField.h"
#include "engine/physics/Physics.h"
#include "engine/physics/PlacedBody.h"
#include "engine/physics/ShapeDetector.h"

namespace engine {

Simulation& Simulation::Instance() {
    static auto* simulation = new Simulation;  // never freed: objects of late callers may still leave it
    return *simulation;
}

Simulation::Simulation() : fixedStep(Time::STEP) {
    MakeWorld();
}

void Simulation::MakeWorld() {
    world = std::make_unique<b2World>(b2Vec2(0, -Physics::GRAVITY));
    world->SetContactListener(this);
    world->SetContactFilter(this);
}

b2Body* Simulation::Add(PlacedBody& placed, const b2BodyDef& definition) {
    // A new world for each scene: what happens in it must not depend on those before.
    if (bodies.empty()) {
        MakeWorld();
        timeLeft = 0;
    }
    bodies.push_back(&placed);
    return world->CreateBody(&definition);
}

void Simulation::Remove(PlacedBody& placed) {
    world->DestroyBody(&placed.Body());
    std::erase(bodies, &placed);
}

int Simulation::CountSteps() {
    constexpr float ALMOST = 0.25f;  // of a step: so frames of nearly its length get one each
    timeLeft += Time::Delta();
    const int steps = static_cast<int>(timeLeft / fixedStep + ALMOST);
    timeLeft -= static_cast<float>(steps) * fixedStep;
    return steps;
}

void Simulation::Take(int steps) {
    constexpr int SPEED_ROUNDS = 8;
    constexpr int PLACE_ROUNDS = 3;
    if (bodies.empty() || steps == 0) {
        return;
    }
    for (PlacedBody* each : bodies) {
        each->TakePlace(fixedStep * static_cast<float>(steps));
    }
    for (int i = 0; i < steps; ++i) {
        for (const ForceField* each : fields) {
            each->Push();
        }
        world->SetWarmStarting(!std::exchange(isAnythingWedged, false));
        world->Step(fixedStep, SPEED_ROUNDS, PLACE_ROUNDS);
    }
    for (PlacedBody* each : bodies) {
        each->GivePlace();
    }
    TellWhoTouched();
    // Whoever hears of it may switch detectors on and off.
    for (size_t i = 0; i < detectors.size(); ++i) {
        detectors[i]->Look();
    }
}

void Simulation::BeginContact(b2Contact* contact) {
    touched.emplace_back(ShapeOf(*contact->GetFixtureA()), ShapeOf(*contact->GetFixtureB()));
}

// Each step begins with the pushes of the last one. Between things that never give way these can grow until
// they are infinite, and then no place is a number any more: so before that a step begins without them.
void Simulation::PostSolve(b2Contact*, const b2ContactImpulse* push) {
    constexpr float TOO_HARD = 1000;  // a claw's firm grip stays near 100
    isAnythingWedged |=
        *std::max_element(push->normalImpulses, push->normalImpulses + push->count) > TOO_HARD;
}

bool Simulation::ShouldCollide(b2Fixture* a, b2Fixture* b) {
    const auto& ignored = ShapeOf(*a).ignored;
    return !a->IsSensor() && !b->IsSensor() && std::ranges::find(ignored, &ShapeOf(*b)) == ignored.end();
}

void Simulation::TellWhoTouched() {
    for (size_t i = 0; i < touched.size(); ++i) {
        const auto [a, b] = touched[i];
        if (a && b) {
            a->Touched.Raise(*b);
        }
        if (a && b) {
            b->Touched.Raise(*a);
        }
    }
    touched.clear();
}

}  // namespace engine
