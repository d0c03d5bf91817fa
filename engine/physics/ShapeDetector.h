#pragma once

#include "engine/physics/BodyShape.h"

namespace engine {

/// Tells once of every shape that comes to overlap the area beside it: also of those that rest, sleep or were
/// there before it was switched on, and again of those that left or were switched off meanwhile.
class ShapeDetector : public Component {
public:
    Event<void(BodyShape& other)> Entered;

    FIELDS(ShapeDetector, Component)

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    friend class Simulation;

    void Look();

    std::vector<Ref<BodyShape>> inside;
};

}  // namespace engine
