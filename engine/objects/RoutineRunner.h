#pragma once

#include <vector>

#include "engine/objects/Object.h"
#include "engine/objects/Routine.h"

namespace engine {

/// Runs the started routines, in the order in which they were started. The frame loop drives it.
class RoutineRunner {
public:
    /// Runs the routine up to its first wait and keeps it for the following frames.
    RoutineHandle Start(Object& host, Routine routine);

    void Update();

    /// Lets go of those that have ended, with all that they hold.
    void RemoveEnded();

    size_t Count() const { return running.size(); }

private:
    std::vector<std::shared_ptr<RoutineHandle::State>> running;
};

}  // namespace engine
