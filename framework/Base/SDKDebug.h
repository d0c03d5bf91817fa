#pragma once

#include <deque>
#include <string>
#include <vector>

#include "engine/base/DateTime.h"
#include "engine/base/Enums.h"
#include "engine/base/Event.h"

/// Where the packages leave what testers may want to know. The debug console shows it; none of this needs
/// one.
namespace Varnholt::SDKDebug {

/// The names stand in saved keys.
enum class ServiceName {
    VarnAds = 0,
    Chartboost = 1,
    SuperAwesome = 2,
    Kidoz = 3,
    IronSourceMediation = 4,
    AdMobMediation = 5,
    StatsTracker = 6,
    HuaweiAds = 7,
    VarnTools = 9,
    IronSourceAnalytics = 12,
    DeepLinking = 13,
    GraviteMediation = 14,
    Mintegral = 16,
    OdeeoPlayOn = 17,
    Playwire = 18,
    VarnPulse = 19,
    Adverty = 20,
    Gadsme = 21,
    MetaMediation = 22
};
ENUM_NAMES(ServiceName, VarnAds, Chartboost, SuperAwesome, Kidoz, IronSourceMediation, AdMobMediation,
           StatsTracker, HuaweiAds, VarnTools, IronSourceAnalytics, DeepLinking, GraviteMediation, Mintegral,
           OdeeoPlayOn, Playwire, VarnPulse, Adverty, Gadsme, MetaMediation)

struct SDKLog {
    ServiceName service{};
    std::string message;
    engine::DateTime date;
};

/// Puts the service on the list of those that a tester can watch.
void InitDebugService(ServiceName service);
const std::vector<ServiceName>& ActivatedServices();
engine::Event<void(ServiceName)>& ServiceActivated();

void Log(ServiceName service, const std::string& message);
/// What was logged and not yet shown, the newest first.
std::deque<SDKLog>& PendingLogs();

/// Whether a tester has switched the service's test mode on.
bool IsServiceInTestMode(ServiceName service);
/// It stays so after a restart.
void SetServiceInTestMode(ServiceName service, bool isOn);
engine::Event<void(ServiceName, bool isOn)>& TestModeChanged();

/// Something that a tester should see at once, wherever he is. Players never see it.
engine::Event<void(const std::string& text)>& ErrorShown();

/// Whether a tester has the debug console open. The console says so.
bool IsConsoleOpen();
void SetConsoleOpen(bool isOpen);

}  // namespace Varnholt::SDKDebug
