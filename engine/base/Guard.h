#pragma once

#include <string>
#include <utility>

namespace engine {

/// Logs the exception that is being handled, after the name of the one in whose code it was thrown. Only for
/// use inside a catch block.
void LogCurrentException(const std::string& whose = "") noexcept;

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
        std::forward<Call>(call)();
        return true;
    } catch (...) {
        LogCurrentException(whose.LogName());
        return false;
    }
}

}  // namespace engine
