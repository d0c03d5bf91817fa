/*
 * Keeps in memory what the packages leave for testers: the list of services, a bounded queue of
 * log entries and the state of the console. Changes are announced through events, which are made
 * when they are first asked for. Only the test mode goes through SavedData, under a key built from
 * the service's name.
 */
#include "framework/Base/SDKDebug.h"

#include "engine/base/Time.h"
#include "framework/Base/SavedData.h"

namespace Varnholt::SDKDebug {

namespace {

constexpr size_t MOST_LOGS = 1000;  // that wait for the console

std::vector<ServiceName> activatedServices;
bool isConsoleOpen = false;

std::string TestModeKey(ServiceName service) {
    return "SDKDebugging_" + engine::NameOf(service) + "_enabled";
}

}  // namespace

void InitDebugService(ServiceName service) {
    activatedServices.push_back(service);
    // It is on the list before it is announced, so a listener that reads ActivatedServices finds
    // it there.
    ServiceActivated().Raise(service);
}

const std::vector<ServiceName>& ActivatedServices() {
    return activatedServices;
}

engine::Event<void(ServiceName)>& ServiceActivated() {
    static engine::Event<void(ServiceName)> event;
    return event;
}

void Log(ServiceName service, const std::string& message) {
    std::deque<SDKLog>& logs = PendingLogs();
    logs.push_front({service, message, engine::Time::LocalNow()});
    // New entries come in at the front, so the oldest is dropped: the 1001st pushes out the first.
    if (logs.size() > MOST_LOGS) {
        logs.pop_back();
    }
}

std::deque<SDKLog>& PendingLogs() {
    static std::deque<SDKLog> logs;
    return logs;
}

bool IsServiceInTestMode(ServiceName service) {
    return SavedData::GetInt(TestModeKey(service)) == 1;
}

void SetServiceInTestMode(ServiceName service, bool isOn) {
    SavedData::SetInt(TestModeKey(service), isOn ? 1 : 0);
    TestModeChanged().Raise(service, isOn);
}

engine::Event<void(ServiceName, bool)>& TestModeChanged() {
    static engine::Event<void(ServiceName, bool)> event;
    return event;
}

engine::Event<void(const std::string&)>& ErrorShown() {
    static engine::Event<void(const std::string&)> event;
    return event;
}

bool IsConsoleOpen() {
    return isConsoleOpen;
}
void SetConsoleOpen(bool isOpen) {
    isConsoleOpen = isOpen;
}

}  // namespace Varnholt::SDKDebug
