/*
 * Runs jobs one after another on the worker threads. Add puts a job into the list and starts a
 * worker task only when none is active; that task goes on until the list is empty.
 */
#include "engine/files/SerialQueue.h"

#include <condition_variable>
#include <deque>
#include <mutex>

#include "engine/base/Guard.h"
#include "engine/files/Workers.h"

namespace engine {

struct SerialQueue::State {
    struct Job {
        std::function<void()> work;
        Callback<void()> whenDone;
    };

    std::mutex mutex;
    std::condition_variable emptied;
    std::deque<Job> jobs;  // the first one is being done

    void DoAll() {
        std::unique_lock lock(mutex);
        while (!jobs.empty()) {
            Job& job = jobs.front();
            lock.unlock();
            Guard(job.work);
            Workers::PostToMainThread(std::move(job.whenDone));
            lock.lock();
            // The job leaves the list only after it is done, so Add sees a busy queue meanwhile.
            // Adding at the back of a deque keeps the reference to the first job valid.
            jobs.pop_front();
        }
        emptied.notify_all();
    }
};

SerialQueue::SerialQueue() : state(std::make_shared<State>()) {}

void SerialQueue::Add(std::function<void()> work, Callback<void()> whenDone) {
    const std::lock_guard lock(state->mutex);
    state->jobs.push_back({std::move(work), std::move(whenDone)});
    if (state->jobs.size() == 1) {
        Workers::Start([state = state] { state->DoAll(); });
    }
}

bool SerialQueue::IsEmpty() const {
    const std::lock_guard lock(state->mutex);
    return state->jobs.empty();
}

void SerialQueue::WaitUntilEmpty() const {
    std::unique_lock lock(state->mutex);
    // Empty means that the work is done; callbacks may still wait for the main thread.
    state->emptied.wait(lock, [this] { return state->jobs.empty(); });
}

}  // namespace engine
