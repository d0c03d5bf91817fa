#pragma once

#include <coroutine>
#include <iterator>
#include <memory>
#include <utility>

#include "engine/base/Tracked.h"

namespace engine {

/// How long a routine rests before it goes on.
struct Wait {
    enum class Kind { Frames, Seconds, RealSeconds };
    Kind kind{};
    float amount = 0;
};

inline constexpr Wait NextFrame{Wait::Kind::Frames, 1};
constexpr Wait Frames(int count) {
    return {Wait::Kind::Frames, static_cast<float>(count)};
}
/// Seconds at the speed of the game.
constexpr Wait Seconds(float seconds) {
    return {Wait::Kind::Seconds, seconds};
}
/// Seconds whatever the speed of the game.
constexpr Wait RealSeconds(float seconds) {
    return {Wait::Kind::RealSeconds, seconds};
}

/// A function that runs over many frames: it does something, yields a wait, and goes on after it.
///
///     Routine Popup::ShowLater() {
///         co_yield Seconds(2);
///         while (!isReady) co_yield NextFrame;
///         for (Wait wait : FadeIn()) co_yield wait;    // a routine inside a routine
///         Open();
///     }
///
/// Component::StartRoutine runs it. It ends with the object that hosts it, and with the object whose member
/// function it is. Take parameters by value, never write a routine as a lambda with captures, make nothing
/// inside a co_yield expression, and hold what may be destroyed meanwhile in a Ref.
class Routine {
public:
    struct promise_type {
        promise_type() = default;
        template <class First, class... Rest>
        explicit promise_type(const First& first, const Rest&...) {
            if constexpr (std::derived_from<std::remove_cvref_t<First>, Tracked>) {
                owner = first.GetLife();
                hasOwner = true;
            }
        }

        Routine get_return_object() {
            return Routine(std::coroutine_handle<promise_type>::from_promise(*this));
        }
        std::suspend_always initial_suspend() noexcept { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        std::suspend_always yield_value(Wait next) noexcept {
            wait = next;
            return {};
        }
        void return_void() noexcept {}
        void unhandled_exception() { throw; }

        Wait wait;
        Life owner;
        bool hasOwner = false;
    };

    Routine() = default;
    Routine(Routine&& other) noexcept : handle(std::exchange(other.handle, nullptr)) {}
    Routine& operator=(Routine&& other) noexcept {
        std::swap(handle, other.handle);
        return *this;
    }
    ~Routine() {
        if (handle) {
            handle.destroy();
        }
    }

    /// Runs up to the next wait. False when the routine has come to its end.
    bool Next() {
        if (!IsOver()) {
            handle.resume();
        }
        return !IsOver();
    }

    bool IsOver() const {
        return !handle || handle.done() || (handle.promise().hasOwner && handle.promise().owner.IsOver());
    }

    Wait CurrentWait() const { return handle.promise().wait; }

    struct Iterator {
        Routine* routine;
        Wait operator*() const { return routine->CurrentWait(); }
        Iterator& operator++() {
            routine->Next();
            return *this;
        }
        bool operator==(std::default_sentinel_t) const { return routine->IsOver(); }
    };

    Iterator begin() {
        Next();
        return {this};
    }
    std::default_sentinel_t end() const { return {}; }

private:
    explicit Routine(std::coroutine_handle<promise_type> handle) : handle(handle) {}

    std::coroutine_handle<promise_type> handle;
};

/// A routine that was started. The handle may be kept as long as one likes.
class RoutineHandle {
public:
    bool IsRunning() const;
    /// Ends the routine where it stands, also from within itself.
    void Stop();

private:
    friend class RoutineRunner;
    struct State;
    std::weak_ptr<State> state;
};

}  // namespace engine
