#pragma once

#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/Callback.h"
#include "framework/VarnPulse/EventConfig.h"

namespace Varnholt {

/// In the order in which they are sent. One without a value counts and is not written.
using EventParameters = std::vector<std::pair<std::string, std::optional<std::string>>>;

/// For what is told as an empty text where there is none.
inline std::optional<std::string> TextOrNone(const std::string& text) {
    return text.empty() ? std::nullopt : std::optional(text);
}

/// Events of the framework and the client itself, or of the game.
enum class EventType { defaultEvent, customEvent };

/// Something that the telemetry is told. It waits until the client has started, and also when the server
/// could not take it.
struct VarnPulseEvent {
    static constexpr const char* FIRST_OPEN = "first_open";  // of the first run, whenever it arrives

    std::string eventName;
    EventType eventType{};
    EventParameters parameters{};
    engine::Callback<void(SendResult)> whenSent{};
    bool isTrimmed = false;    // something in it was too long
    bool isMandatory = false;  // it is kept over all runs until the server has it
    double raisedAt = 0;       // in seconds since the program began
    std::string json{};        // as it is sent; made when it is admitted

    void Tell(SendResult result) const {
        whenSent(isTrimmed && result == SendResult::Success ? SendResult::SuccessTrimmed : result);
    }
};

}  // namespace Varnholt
