#pragma once

#include "framework/Base/VarnPulseListener.h"

/// How the game tells the telemetry what its players do.
namespace Varnholt::VarnPulse {

inline void TrackEvent(const std::string& eventName, const std::string& category, const std::string& action,
                       const std::string& label, std::optional<double> value = std::nullopt,
                       engine::Callback<void(int sendResult)> whenSent = {}) {
    VarnPulseListener::Instance().TrackCustomEvent(eventName, category, action, label, value,
                                                   std::move(whenSent));
}

/// The time is in seconds.
inline void TrackPageView(const std::string& label, std::optional<int> timeSpent = std::nullopt) {
    VarnPulseListener::Instance().TrackPageView(label, timeSpent);
}

}  // namespace Varnholt::VarnPulse
