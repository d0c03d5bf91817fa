#pragma once

#include <string>
#include <utility>
#include <vector>

#include "framework/Base/Replaceable.h"

namespace Varnholt {

struct ImpressionData;
class LoggingSingularSdk;

/// The attribution library of Singular, as far as the game talks to it: it finds out which advertisement has
/// brought a player. What it tells of conversions goes to SingularWrapper::OnConversionValueUpdated.
class SingularSdk : public Replaceable<SingularSdk, LoggingSingularSdk> {
public:
    using Attributes = std::vector<std::pair<std::string, std::string>>;

    virtual ~SingularSdk() = default;

    // Before the start.

    virtual void SetSessionTimeout(int seconds) = 0;
    virtual void SetKeys(const std::string& key, const std::string& secret) = 0;
    /// Goes with all events, and takes the place of what was kept under this name.
    virtual void SetGlobalProperty(const std::string& name, const std::string& value) = 0;
    virtual void LimitDataSharing() = 0;
    virtual void MarkPlayerAsUnder13() = 0;
    virtual void Init() = 0;

    /// The device remembers it.
    virtual void StopAllTracking() = 0;
    virtual void ResumeAllTracking() = 0;
    virtual bool IsAllTrackingStopped() = 0;

    virtual void SendEvent(const std::string& name, const Attributes& attributes) = 0;
    /// What is empty in the data is to be left out.
    virtual void ReportAdRevenue(const ImpressionData& impression) = 0;
};

/// Stands in where no library is installed: it tells the log what would have been sent.
class LoggingSingularSdk : public SingularSdk {
public:
    void SetSessionTimeout(int) override {}
    void SetKeys(const std::string&, const std::string&) override {}
    void SetGlobalProperty(const std::string&, const std::string&) override {}
    void LimitDataSharing() override {}
    void MarkPlayerAsUnder13() override {}
    void Init() override {}
    void StopAllTracking() override;
    void ResumeAllTracking() override { isStopped = false; }
    bool IsAllTrackingStopped() override { return isStopped; }
    void SendEvent(const std::string& name, const Attributes& attributes) override;
    void ReportAdRevenue(const ImpressionData& impression) override;

private:
    bool isStopped = false;
};

}  // namespace Varnholt
