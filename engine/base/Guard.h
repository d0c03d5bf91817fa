#pragma once

#include <utility>

namespace engine {

/// Logs the exception that is being handled. Only for use inside a catch block.
void LogCurrentException() noexcept;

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

}  // namespace engine
