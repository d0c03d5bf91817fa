#include "engine/physics/ShapeDetector.h"

#include "engine/physics/Simulation.h"

namespace engine {

void ShapeDetector::OnEnabled() {
    Simulation::Instance().detectors.push_back(this);
}

void ShapeDetector::OnDisabled() {
    std::erase(Simulation::Instance().detectors, this);
    inside.clear();
}

void ShapeDetector::Look() {
    // Both lists are kept for the next time; handlers may switch this detector off, and others on.
    static std::vector<BodyShape*> found;
    static std::vector<Ref<BodyShape>> come;
    const auto* area = Get<BodyShape>();
    if (!area) {
        return;
    }
    area->FindOverlapping(found);
    come.clear();
    for (BodyShape* each : found) {
        if (std::ranges::find(inside, each) == inside.end()) {
            come.emplace_back(each);
        }
    }
    inside.assign(found.begin(), found.end());
    for (const Ref<BodyShape>& each : come) {
        if (each && IsRunning()) {
            Entered.Raise(*each);
        }
    }
}

}  // namespace engine
