#include "framework/Base/SDKDebug.h"

#include "engine/base/Time.h"
#include "framework/Base/SavedData.h"

namespace Varnholt::SDKDebug {

namespace {

std::vector<ServiceName> activatedServices;

}  // namespace

void InitDebugService(ServiceName service) {
    activatedServices.push_back(service);
}

const std::vector<ServiceName>& ActivatedServices() {
    return activatedServices;
}

void Log(ServiceName service, const std::string& message) {
    PendingLogs().push_front({service, message, engine::Time::LocalNow()});
}

std::deque<SDKLog>& PendingLogs() {
    static std::deque<SDKLog> logs;
    return logs;
}

bool IsServiceInTestMode(ServiceName service) {
    return SavedData::GetInt("SDKDebugging_" + engine::NameOf(service) + "_enabled") == 1;
}

}  // namespace Varnholt::SDKDebug
