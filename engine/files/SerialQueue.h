#pragma once

#include <functional>
#include <memory>

#include "engine/base/Callback.h"

namespace engine {

/// Work for the worker threads that must be done one piece after another, in the order in which it was added.
class SerialQueue {
public:
    SerialQueue();

    /// The callback, if any, comes on the main thread in a later frame.
    void Add(std::function<void()> work, Callback<void()> whenDone = {});

    bool IsEmpty() const;
    void WaitUntilEmpty() const;

private:
    struct State;
    std::shared_ptr<State> state;  // the workers hold it too, so the queue may go before its work is done
};

}  // namespace engine
