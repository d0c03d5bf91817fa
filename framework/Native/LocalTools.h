#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/files/SerialQueue.h"
#include "framework/Native/InstallTrackerData.h"
#include "framework/Native/NativeTools.h"

namespace Varnholt {

/// Stands in where the native library is not installed, and answers like it: later and on the main thread.
/// What it keeps lies in a file of its own beside the saved data, so it outlives a reset of the game.
class LocalTools : public NativeTools {
public:
    LocalTools();

    void SetDebugMode(bool) override {}
    void SetPlatformName(const std::string&) override {}
    void SetProductionAppId(const std::string&) override {}

    bool ContainsDataInPackage(const std::string&) const override { return false; }
    int GetCurrentlyUsedMemory() const override;
    int GetTotalAvailableMemory() const override;

    void RequestDeviceId() override;
    void RequestInstallReferer() override;

    void SetValue(const std::string& key, const std::string& value) override;
    std::string GetValue(const std::string& key, const std::string& otherwise) const override;
    void RemoveValue(const std::string& key) override;
    void SetValueAsync(const std::string& key, const std::string& value) override;
    void GetValueAsync(const std::string& key, const std::string& otherwise) override;

    std::string GetInstallTrackerByTarget(const std::string& target) const override;
    void SaveInstallTracker(const InstallTrackerData& data) override;
    void RemoveInstallTrackerByTarget(const std::string& target) override;
    void RemoveInstallTrackerBySource(const std::string& source) override;
    void RemoveInstallTrackerOlderThan(int64_t unixSeconds) override;

private:
    struct Kept {
        std::string deviceId;
        engine::OrderedMap<std::string, std::string> values;
        std::vector<InstallTrackerData> installTrackers;

        FIELDS(Kept, engine::NoBase, deviceId, values, installTrackers)
    };

    void Write();

    Kept kept;
    engine::SerialQueue writes;
};

}  // namespace Varnholt
