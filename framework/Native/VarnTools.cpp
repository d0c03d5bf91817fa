/*
 * Connects the game with the native tools library. Requests go out through NativeTools, and
 * answers come back as JSON through OnNativeEvent, which moves them to the main thread, where
 * Invoke hands each to the event or store that it belongs to. The first component created becomes
 * the shared instance, and answers that arrive without one are dropped. A request that fails is
 * answered with an empty value, so that listeners still hear something.
 */
#include "framework/Native/VarnTools.h"

#include "engine/base/Time.h"
#include "engine/files/Workers.h"
#include "framework/Base/AppConfig.h"
#include "framework/Base/PlatformUtils.h"
#include "framework/Base/SDKDebug.h"
#include "framework/Base/SavedData.h"
#include "framework/Base/SystemUtils.h"
#include "framework/Base/VarnLogger.h"
#include "framework/Base/VarnPulseListener.h"
#include "framework/Native/JsonText.h"
#include "framework/Native/LocalTools.h"

namespace Varnholt {

namespace {

// Finds out which of the studio's applications has sent the player here.
void ReportInstall() {
    constexpr int64_t LONGEST_INSTALL = 72 * 3600;  // in seconds
    const std::string application = SystemUtils::GetBundleID();
    const auto now = static_cast<int64_t>(engine::Time::UtcNow().ToUnixSeconds());
    NativeTools& library = NativeTools::Instance();
    // Old notes go before the search, so that they cannot claim this installation. The limit is
    // 259200 seconds: at second 1000000, notes from before 740800 are dropped.
    library.RemoveInstallTrackerOlderThan(now - LONGEST_INSTALL);
    const std::string notes = library.GetInstallTrackerByTarget(application);
    const auto found = notes.empty() ? std::nullopt : JsonText::Read<std::vector<InstallTrackerData>>(notes);
    // Only the first note is reported. Without notes, or with a text that cannot be read, nothing
    // is.
    if (found && !found->empty()) {
        VarnPulseListener::Instance().TrackInstall(found->front());
    }
    // Removed whether or not a note was reported, as the search is made on the first run only.
    library.RemoveInstallTrackerByTarget(application);
}

}  // namespace

void VarnTools::OnNativeEvent(const std::string& json) {
    engine::Workers::PostToMainThread({engine::FOREVER, [json] {
                                           const auto event = JsonText::Read<NativeEvent>(json);
                                           // Asked when the task runs and not when it is posted,
                                           // because the component may come or go in between.
                                           if (event && instance) {
                                               instance->Invoke(*event);
                                           }
                                       }});
}

void VarnTools::OnCreated() {
    if (instance) {
        // A second object, as when the boot scene is loaded again, is destroyed at once. If it is
        // the same object, it has to stay, since the instance lives on it.
        if (&instance->Owner() != &Owner()) {
            Owner().DestroyNow();
        }
        return;
    }
    instance = this;
    NativeTools& library = NativeTools::Instance();
    // Guarded one by one, so that a call that fails does not keep the later steps from running.
    engine::Guard([&] { library.SetPlatformName(PlatformUtils::GetCurrentPlatformName()); }, *this);
    engine::Guard([&] { library.SetProductionAppId(AppConfig::ProductionAppId()); }, *this);
    if (SavedData::Launch().isFirstRun) {
        engine::Guard(ReportInstall, *this);
    }
    Owner().KeepAcrossScenes();
}

void VarnTools::OnStarted() {
    SDKDebug::InitDebugService(SDKDebug::ServiceName::VarnTools);
    if (SDKDebug::IsServiceInTestMode(SDKDebug::ServiceName::VarnTools)) {
        NativeTools::Instance().SetDebugMode(true);
    }
}

void VarnTools::RequestDeviceId() {
    if (!engine::Guard([] { NativeTools::Instance().RequestDeviceId(); }, *this)) {
        Invoke({NativeEvent::DEVICE_APP_SET_ID, ""});  // or the telemetry would wait for good
    }
}

void VarnTools::RequestInstallReferer() {
    // A saved answer spares the library the question. Otherwise the answer comes later through
    // Invoke, which saves it.
    if (const auto saved = InstallRefererData::FromSavedData()) {
        ReceivedInstallReferer.Raise(*saved);
    } else if (!engine::Guard([] { NativeTools::Instance().RequestInstallReferer(); }, *this)) {
        // Listeners get what Parse makes of an empty text, and nothing is saved.
        Invoke({NativeEvent::INSTALL_REFERER, ""});
    }
}

void VarnTools::Invoke(const NativeEvent& event) {
    if (event.key == NativeEvent::DEVICE_APP_SET_ID) {
        ReceivedDeviceAppSetId.Raise(event.value);
    } else if (event.key == NativeEvent::INSTALL_REFERER) {
        const InstallRefererData referer = InstallRefererData::Parse(event.value);
        if (!event.value.empty()) {  // without a text the library is asked again next time
            referer.WriteToSavedData();
        }
        ReceivedInstallReferer.Raise(referer);
    } else if (event.key == NativeEvent::ASYNC_VALUE) {
        if (const auto answer = JsonText::Read<NativeAnswer>(event.value)) {
            store.TakeAnswer(*answer);
        }
    } else if (event.key == NativeEvent::ANR) {
        ReceivedANR.Raise(event.value);
    } else if (!event.key.empty()) {
        // An event without a key is passed over silently, one with an unknown key leaves a
        // warning.
        VarnLogger::LogWarning(
            fmt::format("Event not registered. Received Key = {}, Values = {}.", event.key, event.value));
    }
}

}  // namespace Varnholt
