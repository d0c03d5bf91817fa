#pragma once

#include <string>
#include <utility>

namespace engine {

/// What the exception that is being handled says, and what had caused it. Only for use inside a catch block.
std::string DescribeCurrentException();

/// Logs the exception that is being handled, after the name of the one in whose code it was thrown. Only for
/// use inside a catch block.
void LogCurrentException(const std::string& whose = "") noexcept;

/// Tells the log whose code runs on this thread for as long as it exists.
class RunningCode {
public:
    template <class Someone>
    explicit RunningCode(const Someone& whose)
        : whose(&whose),
          nameOf([](const void* someone) { return static_cast<const Someone*>(someone)->LogName(); }) {}
    RunningCode(const RunningCode&) = delete;
    ~RunningCode() { innermost = caller; }

    /// The name of the last one called who has a name; empty when there is none.
    static std::string FindName();

private:
    static inline constinit thread_local const RunningCode* innermost = nullptr;

    const void* whose;
    std::string (*nameOf)(const void* someone);
    const RunningCode* caller = std::exchange(innermost, this);
};

/// Runs a call into game code. An error in it is logged and ends only this call; the result tells whether
/// it went well.
template <class Call>
bool Guard(Call&& call) noexcept {
    try {
        std::forward<Call>(call)();
        return true;
    } catch (...) {
        LogCurrentException();
        return false;
    }
}

/// The same for the code of somebody who can tell a name for the log.
template <class Call, class Someone>
bool Guard(Call&& call, const Someone& whose) noexcept {
    try {
        const RunningCode code(whose);
        std::forward<Call>(call)();
        return true;
    } catch (...) {
        LogCurrentException(whose.LogName());
        return false;
    }
}

}  // namespace engine
