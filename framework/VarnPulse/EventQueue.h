#pragma once

#include "framework/VarnPulse/VarnPulseEvent.h"

/// The road of every telemetry event: it waits until the client has started, is held against the service's
/// rules, and goes out together with those that the server could not take before.
namespace Varnholt::EventQueue {

void TryTrackEvent(VarnPulseEvent event);

/// Hears what became of the uploads. An event that finds too many of them under way goes with the next one.
/// Once a frame.
void Update();

/// The client has started: sends what has waited for it.
void Open();
/// Nothing can be sent in this run any more: forgets what waits, and all that comes.
void GiveUp();

/// How many events wait.
int CountWaiting();

}  // namespace Varnholt::EventQueue
