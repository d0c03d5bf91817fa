#include "framework/Base/Root.h"

#include "engine/app/Application.h"
#include "engine/objects/KeepFirst.h"
#include "framework/Base/ABTesting.h"
#include "framework/Base/AdServices.h"
#include "framework/Base/AdsPerMinuteTracker.h"
#include "framework/Base/AppConfig.h"
#include "framework/Base/FPSTrackerController.h"
#include "framework/Base/Indicators.h"
#include "framework/Base/PlatformUtils.h"
#include "framework/Base/PrivacySettings.h"
#include "framework/Base/SDKDebug.h"
#include "framework/Base/SavedData.h"
#include "framework/Base/Snapshots/GameSnapshotController.h"
#include "framework/Base/SystemUtils.h"
#include "framework/Base/VarnLogger.h"

namespace Varnholt {

void Root::OnCreated() {
    if (!engine::KeepFirst(*this)) {
        return;
    }
    adOverlay = Owner().FindChild("AdOverlay");
    ShowOverlay(false);
    engine::Application::Paused().Subscribe(this, &Root::OnPaused);
    engine::Application::Suspended().Subscribe(this, &Root::OnSuspended);
    engine::Application::Quitting().Subscribe(this, &Root::OnQuitting);

    VarnLogger::Log(fmt::format("Bundle ID: {}, platform: {}, and package version: 2021-02-25",
                                SystemUtils::GetBundleID(), PlatformUtils::GetCurrentPlatformName()));
    SavedData::Init();
    SavedData::Replaced().Subscribe(this, &Root::OnGameReplaced);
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
    if (adOverlay && adOverlay->IsSwitchedOn() != isShown) {
        adOverlay->SetActive(isShown);
    }
}

void Root::OnPaused(bool isPaused) {
    AdsPerMinuteTracker::OnApplicationQuit();
    AdServices::OnApplicationPause(isPaused);
}

// Whoever keeps values would write the old player's over the new one's.
void Root::OnGameReplaced() {
    ABTesting::BeginAnew();
    PrivacySettings::BeginAnew();
    IndicatorManager::BeginAnew();
    AdsPerMinuteTracker::BeginAnew();
}

void Root::OnSuspended() {
    SavedData::Save();
    SavedData::WaitUntilSaved();
}

void Root::OnQuitting() {
    AdsPerMinuteTracker::OnApplicationQuit();
    SavedData::Save();
}

}  // namespace Varnholt
