/*
 * Runs work on a fixed set of threads and brings callbacks back to the main thread. Start queues
 * the work, a worker takes it, runs it and posts its callback, and RunPosted calls that later. One
 * mutex guards both queues and the count of unfinished work.
 */
#include "engine/files/Workers.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

#include "engine/base/Guard.h"

namespace engine::Workers {

struct Crew {
    std::mutex mutex;
    std::condition_variable changed;
    std::deque<std::pair<std::shared_ptr<Task>, std::function<void()>>> waiting;
    // Counts waiting and running work, so it falls only after the work has ended.
    int unfinished = 0;
    std::deque<Callback<void()>> posted;

    Crew() {
        constexpr int WORKERS = 4;
        for (int i = 0; i < WORKERS; ++i) {
            std::thread([this] { Work(); }).detach();
        }
    }

    void Work() {
        // Each round ends unlocked; the loop's step takes the lock again before the next wait.
        for (std::unique_lock lock(mutex);; lock.lock()) {
            changed.wait(lock, [this] { return !waiting.empty(); });
            auto [task, work] = std::move(waiting.front());
            waiting.pop_front();
            lock.unlock();

            // The function is moved out and destroyed within this statement, so what it holds is
            // gone before the task counts as done.
            Guard(std::exchange(work, nullptr));
            task->isDone = true;
            task->isDone.notify_all();

            lock.lock();
            --unfinished;
            lock.unlock();
            // Idle workers and WaitForAll share this condition, so waking just one could reach the
            // wrong one.
            changed.notify_all();
        }
    }

    static Crew& Instance() {
        static auto* crew = new Crew;  // the threads use it until the process ends
        return *crew;
    }
};

TaskHandle Start(std::function<void()> work, Callback<void()> whenDone) {
    Crew& crew = Crew::Instance();
    auto task = std::make_shared<Task>();
    // Moved on, not copied: whatever the callback holds must be let go on the main thread.
    auto workAndTell = [work = std::move(work), whenDone = std::move(whenDone)]() mutable {
        Guard(work);
        // Posted before the work counts as finished: after WaitForAll, the callbacks of finished
        // work are already in the queue.
        PostToMainThread(std::move(whenDone));
    };
    {
        std::lock_guard lock(crew.mutex);
        crew.waiting.emplace_back(task, std::move(workAndTell));
        ++crew.unfinished;
    }
    crew.changed.notify_all();
    return task;
}

void PostToMainThread(Callback<void()> call) {
    Crew& crew = Crew::Instance();
    std::lock_guard lock(crew.mutex);
    crew.posted.push_back(std::move(call));
}

void RunPosted() {
    Crew& crew = Crew::Instance();
    while (true) {
        Callback<void()> next;
        {
            std::lock_guard lock(crew.mutex);
            if (crew.posted.empty()) {
                return;
            }
            next = std::move(crew.posted.front());
            crew.posted.pop_front();
        }
        // Called without the lock, since the callback may itself post or start something, which
        // locks the same mutex.
        Guard([&] { next(); });
    }
}

void WaitForAll() {
    Crew& crew = Crew::Instance();
    std::unique_lock lock(crew.mutex);
    crew.changed.wait(lock, [&] { return crew.unfinished == 0; });
}

}  // namespace engine::Workers
