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

/// Events of the framework and the client itself, or of the game.
enum class EventType { defaultEvent, customEvent };

/// Something that the telemetry is told. It waits until the client has started, and also when the server
/// could not take it.
struct VarnPulseEvent {
    std::string eventName;
    EventType eventType{};
    EventParameters parameters{};
    engine::Callback<void(SendResult)> whenSent{};
    bool isTrimmed = false;    // something in it was too long
    bool isMandatory = false;  // it is kept over all runs until the server has it
    float secondsSinceStart =
        0;             // when it came up, counted from the moment in which the client was configured
    std::string json{};  // as it is sent, from the moment in which it was admitted

    void Tell(SendResult result) const {
        whenSent(isTrimmed && result == SendResult::Success ? SendResult::SuccessTrimmed : result);
    }
};

}  // namespace Varnholt
