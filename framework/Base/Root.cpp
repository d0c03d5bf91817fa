/*
 * Starts the framework's services, drives them each frame and passes on the application's pause,
 * suspend and quit events. SavedData is initialised first, so that the services after it can read
 * saved values. The overlay follows the ad state, checked at the end of each update.
 */
#include "framework/Base/Root.h"

#include "engine/app/Application.h"
#include "engine/objects/KeepFirst.h"
#include "framework/AppAnalytics/AnalyticsSdkWrapper.h"
#include "framework/Base/ABTesting.h"
#include "framework/Base/AdServices.h"
#include "framework/Base/AdsPerMinuteTracker.h"
#include "framework/Base/AppConfig.h"
#include "framework/Base/FPSTrackerController.h"
#include "framework/Base/PlatformUtils.h"
#include "framework/Base/SDKDebug.h"
#include "framework/Base/SavedData.h"
#include "framework/Base/Snapshots/GameSnapshotController.h"
#include "framework/Base/SystemUtils.h"
#include "framework/Base/VarnLogger.h"

namespace Varnholt {

void Root::OnCreated() {
    // A further copy stops here, before it subscribes or initialises the services a second time.
    if (!engine::KeepFirst(*this)) {
        return;
    }
    adOverlay = Owner().FindChild("AdOverlay");
    ShowOverlay(false);
    engine::Application::Paused().Subscribe(this, &Root::OnPaused);
    engine::Application::Suspended().Subscribe(this, &Root::OnSuspended);
    engine::Application::Quitting().Subscribe(this, &Root::OnQuitting);

    VarnLogger::Log(fmt::format("Bundle ID: {}, platform: {}, package version: 2021-02-25",
                                SystemUtils::GetBundleID(), PlatformUtils::GetCurrentPlatformName()));
    // Subscribed before SavedData::Init, so that a recovery during loading is reported too.
    SavedData::Recovered().Subscribe(this, [](const std::string& cause) {
        AnalyticsSdkWrapper::LogEvent("saved_data_recovered", {{"error_cause", cause}});
    });
    SavedData::Init();
    AppConfig::Init();
    ABTesting::Init();
    AdServices::Init();
    AdsPerMinuteTracker::Init();
    FPSTrackerController::Init();
    SDKDebug::InitDebugService(SDKDebug::ServiceName::StatsTracker);
}

void Root::Update() {
    SavedData::Update();
    AppConfig::Update();
    AdServices::Update();
    AdsPerMinuteTracker::Update();
    FPSTrackerController::Update();
    GameSnapshotController::Update();
    ShowOverlay(AdServices::GetState() == AdServices::State::ShowingAd);
}

void Root::ShowOverlay(bool isShown) {
    // The overlay may be missing from the object, and it is switched only when its state differs,
    // though this runs every frame.
    if (adOverlay && adOverlay->IsSwitchedOn() != isShown) {
        adOverlay->SetActive(isShown);
    }
}

void Root::OnPaused(bool isPaused) {
    AdsPerMinuteTracker::OnApplicationQuit();
    AdServices::OnApplicationPause(isPaused);
}

void Root::OnSuspended() {
    SavedData::Save();
    // The system may end a suspended application without further notice, so this waits until the
    // save is finished.
    SavedData::WaitUntilSaved();
}

void Root::OnQuitting() {
    AdsPerMinuteTracker::OnApplicationQuit();
    SavedData::Save();
}

}  // namespace Varnholt
