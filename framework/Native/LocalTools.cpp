/*
 * Does the work of the native library within the process. What it knows is held in kept, which the
 * constructor reads from a JSON file, and each method that changes it calls Write. Requests are
 * answered through Tell, as JSON events to VarnTools.
 */
#include "framework/Native/LocalTools.h"

#include <unistd.h>

#include <fstream>

#include "engine/base/Memory.h"
#include "engine/files/DataFiles.h"
#include "framework/Native/JsonText.h"
#include "framework/Native/Secure.h"
#include "framework/Native/VarnTools.h"

namespace Varnholt {

namespace {

std::filesystem::path File() {
    return engine::DataFiles::Home() / "native_tools.json";
}

void Tell(const char* event, const std::string& value) {
    VarnTools::OnNativeEvent(JsonText::Write(NativeEvent{event, value}));
}

void Answer(const char* operation, const std::string& key, const std::string& value) {
    // JSON within JSON: the answer becomes a text that is the value of the event, so the receiver
    // has to read twice.
    Tell(NativeEvent::ASYNC_VALUE, JsonText::Write(NativeAnswer{operation, key, value}));
}

}  // namespace

LocalTools::LocalTools() {
    if (const auto text = engine::DataFiles::Read(File())) {
        kept = JsonText::Read<Kept>(*text).value_or(Kept());
    }
}

void LocalTools::Write() {
    // The text is made here and not in the task, so the task does not touch kept, which may change
    // meanwhile.
    writes.Add([text = JsonText::Write(kept)] { engine::DataFiles::Write(File(), text); });
}

int LocalTools::GetCurrentlyUsedMemory() const {
    long pages = 0;
    long pagesInMemory = 0;
    std::ifstream("/proc/self/statm") >> pages >> pagesInMemory;
    // The second number in statm counts the pages in memory. With pages of 4096 bytes, 51200 of
    // them are 209715200 bytes, which the shift by 20 turns into 200 megabytes. If the file cannot
    // be read, the result is 0.
    return static_cast<int>((pagesInMemory * sysconf(_SC_PAGESIZE)) >> 20);
}

int LocalTools::GetTotalAvailableMemory() const {
    return engine::Memory::OfDevice();
}

void LocalTools::RequestDeviceId() {
    // Made at the first request only; later ones, in later runs too, are told the same id from the
    // file.
    if (kept.deviceId.empty()) {
        kept.deviceId = Secure::RandomHex();
        Write();
    }
    Tell(NativeEvent::DEVICE_APP_SET_ID, kept.deviceId);
}

void LocalTools::RequestInstallReferer() {
    Tell(NativeEvent::INSTALL_REFERER, "");
}

void LocalTools::SetValue(const std::string& key, const std::string& value) {
    kept.values.Set(key, value);
    Write();
}

std::string LocalTools::GetValue(const std::string& key, const std::string& otherwise) const {
    return kept.values.Get(key, otherwise);
}

void LocalTools::RemoveValue(const std::string& key) {
    kept.values.Erase(key);
    Write();
}

void LocalTools::SetValueAsync(const std::string& key, const std::string& value) {
    SetValue(key, value);
    Answer(NativeAnswer::SET, key, value);
}

void LocalTools::GetValueAsync(const std::string& key, const std::string& otherwise) {
    Answer(NativeAnswer::GET, key, GetValue(key, otherwise));
}

std::string LocalTools::GetInstallTrackerByTarget(const std::string& target) const {
    std::vector<InstallTrackerData> found;
    std::ranges::copy_if(kept.installTrackers, std::back_inserter(found),
                         [&](const InstallTrackerData& each) { return each.target == target; });
    return JsonText::Write(found);
}

void LocalTools::SaveInstallTracker(const InstallTrackerData& data) {
    kept.installTrackers.push_back(data);
    Write();
}

void LocalTools::RemoveInstallTrackerByTarget(const std::string& target) {
    std::erase_if(kept.installTrackers, [&](const auto& each) { return each.target == target; });
    Write();
}

void LocalTools::RemoveInstallTrackerBySource(const std::string& source) {
    // Compares the whole source, version and test included, so notes from another version of the
    // same application stay.
    std::erase_if(kept.installTrackers, [&](const auto& each) { return each.source == source; });
    Write();
}

void LocalTools::RemoveInstallTrackerOlderThan(int64_t unixSeconds) {
    // A note exactly at the limit stays: with 200, a timestamp of 199 goes and 200 remains.
    std::erase_if(kept.installTrackers, [&](const auto& each) { return each.timestamp < unixSeconds; });
    Write();
}

}  // namespace Varnholt
