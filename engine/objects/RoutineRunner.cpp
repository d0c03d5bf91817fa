/*
 * Started routines are resumed here whenever their wait is over. Start runs a routine at once up
 * to its first wait and lists it only if it is not over by then; Update resumes the rested ones in
 * list order and then drops the ended ones. The list shares ownership of each State, while a
 * RoutineHandle holds it weakly, so an old handle just reads as not running.
 */
#include "engine/objects/RoutineRunner.h"

#include "engine/base/Log.h"
#include "engine/base/Time.h"

namespace engine {

struct RoutineHandle::State {
    Routine routine;
    Ref<Object> host;
    // The host's count at the start. Once it differs the routine is over, even if the host is
    // active again.
    int hostActivation = 0;
    bool isStopped = false;
    // True while the coroutine is executing. Its frame must not be destroyed then, so Stop only
    // sets isStopped and Run frees the frame afterwards.
    bool isInside = false;
    int wakeFrame = 0;
    double wakeTime = 0;

    bool IsOver() const {
        return isStopped || routine.IsOver() || !host || host.Get()->ActivationCount() != hostActivation;
    }

    bool IsRested() const {
        if (Time::Frame() < wakeFrame) {
            return false;
        }
        switch (routine.CurrentWait().kind) {
            case Wait::Kind::Seconds:
                return Time::Now() >= wakeTime;
            case Wait::Kind::RealSeconds:
                return Time::RealNow() >= wakeTime;
            default:
                return true;
        }
    }

    void Run() {
        isInside = true;
        if (!Guard([&] { routine.Next(); }, *host)) {
            isStopped = true;
        }
        isInside = false;
        if (IsOver()) {
            routine = Routine();
            return;
        }
        const Wait wait = routine.CurrentWait();
        const bool isCounted = wait.kind == Wait::Kind::Frames;
        // At least one frame passes: in frame 100, Frames(3) wakes in 103, but Frames(0) and
        // Seconds(0) both in 101.
        wakeFrame = Time::Frame() + (isCounted ? std::max(1, static_cast<int>(wait.amount)) : 1);
        wakeTime =
            (wait.kind == Wait::Kind::RealSeconds ? Time::RealNow() : Time::Now()) + wait.amount - TOLERANCE;
    }

    // Sums of frame times end a hair below the round number that was asked for.
    static constexpr double TOLERANCE = 0.0001;
};

bool RoutineHandle::IsRunning() const {
    const auto routine = state.lock();
    return routine && !routine->IsOver();
}

void RoutineHandle::Stop() {
    if (const auto routine = state.lock()) {
        routine->isStopped = true;
        if (!routine->isInside) {
            routine->routine = Routine();
        }
    }
    state.reset();
}

RoutineHandle RoutineRunner::Start(Object& host, Routine routine) {
    RoutineHandle handle;
    if (!host.IsActive()) {
        LogWarning("A routine was not started: its host {} is not active", host.Name());
        return handle;
    }
    auto state = std::make_shared<RoutineHandle::State>();
    state->routine = std::move(routine);
    state->host = host;
    state->hostActivation = host.ActivationCount();
    handle.state = state;
    state->Run();
    if (!state->IsOver()) {
        running.push_back(std::move(state));
    }
    return handle;
}

void RoutineRunner::Update() {
    // Routines started meanwhile join the end of the list and have run already.
    for (size_t i = 0, count = running.size(); i < count; ++i) {
        // A copy, since the routine may start others, and the growing list would then move its
        // elements.
        const std::shared_ptr<RoutineHandle::State> each = running[i];
        if (!each->IsOver() && each->IsRested()) {
            each->Run();
        }
    }
    RemoveEnded();
}

void RoutineRunner::RemoveEnded() {
    const auto ended =
        std::ranges::stable_partition(running, [](const auto& each) { return !each->IsOver(); });
    // Freed last, since what a routine holds may start another one when it goes.
    const std::vector<std::shared_ptr<RoutineHandle::State>> freed(ended.begin(), ended.end());
    running.erase(ended.begin(), ended.end());
}

}  // namespace engine
