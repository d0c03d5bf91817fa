#pragma once

#include "tests/play/HubPlay.h"

namespace tests {

/// What a child's finger does, at its pace.
class Finger {
public:
    explicit Finger(Playthrough::Driver& driver) : driver(driver) {}

    void Tap(engine::Vec2 point);
    /// False when there is no such button, or it is out of view.
    bool TryTap(const std::string& button);
    /// Picks up what stands there and carries it to wherever the target is.
    void Carry(engine::Vec2 from, const std::function<engine::Vec2()>& target);

private:
    Playthrough::Driver& driver;
};

}  // namespace tests
