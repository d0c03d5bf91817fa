#include "engine/files/Preferences.h"

#include <atomic>

#include "engine/base/Log.h"
#include "engine/base/OrderedMap.h"
#include "engine/content/Json.h"
#include "engine/files/DataFiles.h"
#include "engine/files/SerialQueue.h"

namespace engine::Preferences {

namespace {

using Texts = OrderedMap<std::string, std::string>;

std::filesystem::path File() {
    return DataFiles::Home() / "preferences.json";
}

Texts ReadTexts() {
    Texts texts;
    Guard([&] {
        const Json json = ParseJson(DataFiles::Read(File()).value_or("[]"));
        for (const Json& each : json) {
            texts.Set(each.at(0).get<std::string>(), each.at(1).get<std::string>());
        }
    });
    return texts;
}

struct Store {
    Texts texts = ReadTexts();
    std::atomic<bool> isChanged = false;
    SerialQueue writes;
};

Store& Shared() {
    static auto* store = new Store;  // the workers may still write at the very end
    return *store;
}

// A list of pairs: an object of JSON finds its members one by one, which takes long for thousands.
void Write(const std::vector<Texts::Entry>& texts) {
    Json json = Json::array();
    for (const auto& [name, value] : texts) {
        json.push_back(Json::array({name, value}));
    }
    DataFiles::Write(File(), ToText(json));
}

}  // namespace

bool Has(const std::string& name) {
    return Shared().texts.Contains(name);
}

std::string Get(const std::string& name, const std::string& otherwise) {
    return Shared().texts.Get(name, otherwise);
}

void Set(const std::string& name, const std::string& value) {
    Shared().texts.Set(name, value);
    Shared().isChanged = true;
}

void Delete(const std::string& name) {
    if (Shared().texts.Erase(name)) {
        Shared().isChanged = true;
    }
}

void DeleteAll() {
    Shared().texts.Clear();
    Shared().isChanged = true;
}

void Save() {
    Store& store = Shared();
    if (!store.isChanged.exchange(false)) {
        return;
    }
    store.writes.Add([&store, texts = std::vector(store.texts.begin(), store.texts.end())] {
        if (!Guard([&] { Write(texts); })) {
            store.isChanged = true;
        }
    });
}

void WaitUntilSaved() {
    Shared().writes.WaitUntilEmpty();
}

}  // namespace engine::Preferences
