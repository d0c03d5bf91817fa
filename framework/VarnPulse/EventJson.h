#pragma once

#include "framework/VarnPulse/VarnPulseEvent.h"

namespace Varnholt {

/// Writes an event as the telemetry service wants it, with all that the client knows of player and device.
std::string ToJson(const VarnPulseEvent& event);

/// The whole body of an upload, from events that are written already.
std::string ToBatch(const std::vector<VarnPulseEvent>& events, const std::string& schema);

}  // namespace Varnholt
