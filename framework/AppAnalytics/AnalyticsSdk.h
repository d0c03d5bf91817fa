#pragma once

#include <string>
#include <utility>
#include <variant>
#include <vector>

#include "engine/base/Callback.h"
#include "framework/Base/Replaceable.h"

namespace Varnholt {

class LoggingAnalyticsSdk;

/// A named value that goes with an event.
using AnalyticsParameter = std::pair<std::string, std::variant<std::string, double>>;

/// The device's app-analytics SDK, as far as the game talks to it.
class AnalyticsSdk : public Replaceable<AnalyticsSdk, LoggingAnalyticsSdk> {
public:
    virtual ~AnalyticsSdk() = default;

    /// Brings what the SDK stands on up to date. Answers later with "Available" or with what is wrong.
    virtual void CheckDependencies(engine::Callback<void(const std::string& status)> answer) = 0;
    virtual void SetCollectionEnabled(bool isEnabled) = 0;
    virtual void LogEvent(const std::string& name, const std::vector<AnalyticsParameter>& parameters) = 0;
};

/// Stands in where no SDK is installed: it tells the log what would have been sent.
class LoggingAnalyticsSdk : public AnalyticsSdk {
public:
    void CheckDependencies(engine::Callback<void(const std::string& status)> answer) override;
    void SetCollectionEnabled(bool isEnabled) override;
    void LogEvent(const std::string& name, const std::vector<AnalyticsParameter>& parameters) override;

private:
    bool isCollecting = false;  // until the configuration allows it
};

}  // namespace Varnholt
