#pragma once

#include <atomic>
#include <functional>
#include <memory>

#include "engine/base/Callback.h"
#include "engine/base/Time.h"

/// Threads for work that would hold up a frame: reading, writing, decoding, cipher. Nothing else may run
/// there; objects, assets and the interface belong to the main thread.
namespace engine::Workers {

/// A piece of work that was handed to the workers.
class Task {
public:
    /// Never in the frame that began it, or a stepped run would depend on how fast the worker is.
    bool IsDone() const { return isDone && Time::Frame() != firstFrame; }
    void Wait() const { isDone.wait(false); }

private:
    friend struct Crew;
    const int firstFrame = Time::Frame();
    std::atomic<bool> isDone = false;
};

using TaskHandle = std::shared_ptr<const Task>;

/// An error in the work is logged and ends it. The callback, if any, comes on the main thread in a later
/// frame.
TaskHandle Start(std::function<void()> work, Callback<void()> whenDone = {});

/// Runs a function on the main thread in its next frame. May be called from any thread.
void PostToMainThread(Callback<void()> call);

/// Runs what was posted, in order, also what is posted meanwhile. The frame loop calls it.
void RunPosted();

/// Waits until no work is left. Stepped runs do so before every frame, which makes them repeatable.
void WaitForAll();

}  // namespace engine::Workers
