#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Fields.h"
#include "framework/Base/Replaceable.h"

namespace Varnholt {

class LocalTools;
struct InstallTrackerData;

/// What the native side tells, as JSON. The value is free text; its form depends on the key.
struct NativeEvent {
    static constexpr const char* DEVICE_APP_SET_ID = "receivedDeviceAppSetId";
    static constexpr const char* INSTALL_REFERER = "receivedInstallReferer";
    static constexpr const char* ASYNC_VALUE = "receivedAsyncValue";
    static constexpr const char* ANR = "receivedANR";

    std::string key;
    std::string value;

    FIELDS(NativeEvent, engine::NoBase, key, value)
};

/// The value of an ASYNC_VALUE event: the answer to SetValueAsync or GetValueAsync.
struct NativeAnswer {
    static constexpr const char* GET = "get";
    static constexpr const char* SET = "set";

    std::string operation;
    std::string key;
    std::string value;

    FIELDS(NativeAnswer, engine::NoBase, operation, key, value)
};

/// The studio's native tools library, as far as the game talks to it. What it answers later comes as an event
/// to VarnTools::OnNativeEvent.
class NativeTools : public Replaceable<NativeTools, LocalTools> {
public:
    virtual ~NativeTools() = default;

    virtual void SetDebugMode(bool isDebugging) = 0;
    virtual void SetPlatformName(const std::string& name) = 0;
    virtual void SetProductionAppId(const std::string& id) = 0;

    /// Whether the application's package holds such a text, for example the name of a permission.
    virtual bool ContainsDataInPackage(const std::string& data) const = 0;
    /// In megabytes.
    virtual int GetCurrentlyUsedMemory() const = 0;
    virtual int GetTotalAvailableMemory() const = 0;

    /// Answered by DEVICE_APP_SET_ID and INSTALL_REFERER events.
    virtual void RequestDeviceId() = 0;
    virtual void RequestInstallReferer() = 0;

    /// Texts that the device keeps. A key that is not there gives the default.
    virtual void SetValue(const std::string& key, const std::string& value) = 0;
    virtual std::string GetValue(const std::string& key, const std::string& otherwise) const = 0;
    virtual void RemoveValue(const std::string& key) = 0;
    /// The same, answered by ASYNC_VALUE events.
    virtual void SetValueAsync(const std::string& key, const std::string& value) = 0;
    virtual void GetValueAsync(const std::string& key, const std::string& otherwise) = 0;

    /// The notes that the studio's applications leave for each other. They come as a list in JSON.
    virtual std::string GetInstallTrackerByTarget(const std::string& target) const = 0;
    virtual void SaveInstallTracker(const InstallTrackerData& data) = 0;
    virtual void RemoveInstallTrackerByTarget(const std::string& target) = 0;
    virtual void RemoveInstallTrackerBySource(const std::string& source) = 0;
    virtual void RemoveInstallTrackerOlderThan(int64_t unixSeconds) = 0;
};

}  // namespace Varnholt
