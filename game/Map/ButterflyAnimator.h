#pragma once

#include "engine/objects/Routine.h"
#include "engine/objects/Transform.h"
#include "engine/tweens/Path.h"

namespace Map {

/// Lets a butterfly come out of nowhere, fly its round and vanish, again and again.
class ButterflyAnimator : public engine::Component {
public:
    FIELDS(ButterflyAnimator, engine::Component, butterfly, pathPoints, fullLoopDuration, appearTimeRange)

protected:
    void OnStarted() override;

private:
    engine::Routine Fly();

    engine::Ref<engine::Transform> butterfly;
    std::vector<engine::Ref<engine::Transform>> pathPoints;  // it runs through them in one swing, and back
    float fullLoopDuration = 10;
    engine::Vec2 appearTimeRange{0};  // seconds before each flight
};

}  // namespace Map
