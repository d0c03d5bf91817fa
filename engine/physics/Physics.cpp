/*
 * Hands the module's calls on to the one Simulation, which keeps the step length and takes the
 * steps.
 */
#include "engine/physics/Physics.h"

#include "engine/content/Types.h"
#include "engine/physics/ForceField.h"
#include "engine/physics/RigidBody.h"
#include "engine/physics/ShapeDetector.h"
#include "engine/physics/Simulation.h"

namespace engine {

float Physics::FixedStep() {
    return Simulation::Instance().fixedStep;
}

void Physics::SetFixedStep(float seconds) {
    Simulation::Instance().fixedStep = seconds;
}

void Physics::Update() {
    Simulation::Instance().Update();
}

void Physics::RunAhead(float seconds) {
    Simulation& simulation = Simulation::Instance();
    // What doesn't fill a step is dropped: with steps of 0.02, 0.05 seconds make 2.
    simulation.Take(static_cast<int>(seconds / simulation.fixedStep));
}

void Physics::Register() {
    Types::Register<RigidBody, CircleShape, BoxShape, ShapeDetector, PointField, AreaField>("");
}

}  // namespace engine
