#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "framework/Native/EncryptedStore.h"
#include "framework/Native/InstallRefererData.h"
#include "framework/Native/NativeTools.h"

namespace Varnholt {

/// The door to the native tools library: who the device is, where the installation came from, how much memory
/// there is. Sits in the boot scene, where it is created after the root, and stays for the whole run.
class VarnTools : public engine::Component {
public:
    engine::Event<void(const std::string& deviceId)> ReceivedDeviceAppSetId;
    engine::Event<void(const InstallRefererData& referer)> ReceivedInstallReferer;
    /// From the watchdog: the game did not respond.
    engine::Event<void(const std::string& report)> ReceivedANR;

    EncryptedStore store{*this};

    /// Throws before the boot scene.
    static VarnTools& Instance() { return *instance; }

    /// Takes what the native side tells, a NativeEvent as JSON, and deals with it in the next frame. From any
    /// thread.
    static void OnNativeEvent(const std::string& json);

    void RequestDeviceId();
    /// Answers within the call when the library has answered once before, in any run.
    void RequestInstallReferer();

    FIELDS(VarnTools, engine::Component)

protected:
    void OnCreated() override;
    void OnStarted() override;

private:
    void Invoke(const NativeEvent& event);

    static inline engine::Ref<VarnTools> instance;
};

}  // namespace Varnholt
