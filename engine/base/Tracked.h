#pragma once

#include <atomic>
#include <memory>
#include <string>

namespace engine {

/// Tells whether an object still lives, also after its memory is gone. May be asked on any thread.
class Life {
public:
    Life() = default;
    explicit Life(std::shared_ptr<const std::atomic<bool>> state) : state(std::move(state)) {}

    bool IsOver() const { return !state || !state->load(std::memory_order_relaxed); }

private:
    std::shared_ptr<const std::atomic<bool>> state;
};

/// Base of everything that others refer to or that owns callbacks. References and callbacks notice when
/// its life ends: at the latest in its destructor, for objects of a scene when they are destroyed.
class Tracked {
public:
    Tracked() = default;
    Tracked(const Tracked&) {}
    Tracked& operator=(const Tracked&) { return *this; }
    virtual ~Tracked() { EndLife(); }

    Life GetLife() const {
        if (!state) {
            state = std::make_shared<std::atomic<bool>>(!isOver);
        }
        return Life(state);
    }

    /// Who this is, for the log; empty for what has no name.
    virtual std::string LogName() const { return {}; }

protected:
    void EndLife() {
        isOver = true;
        if (state) {
            state->store(false, std::memory_order_relaxed);
        }
    }

    bool IsLifeOver() const { return isOver; }

private:
    mutable std::shared_ptr<std::atomic<bool>> state;  // made when somebody first asks
    bool isOver = false;
};

/// The owner of callbacks that belong to no object and stay for the whole run.
inline Tracked* const FOREVER = [] {
    auto* forever = new Tracked;
    forever->GetLife();  // made now, since any thread may ask for it later
    return forever;
}();

}  // namespace engine
