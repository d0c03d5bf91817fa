#include "engine/files/Preferences.h"

#include "engine/base/Log.h"
#include "engine/content/Json.h"
#include "engine/files/DataFiles.h"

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

Texts& Shared() {
    static Texts texts = ReadTexts();
    return texts;
}

// A list of pairs: an object of JSON finds its members one by one, which takes long for thousands.
void Write(const std::vector<Texts::Entry>& texts) {
    if (texts.empty()) {  // a full disk may have no room for a file that says so
        std::filesystem::remove(File());
        return;
    }
    Json json = Json::array();
    for (const auto& [name, value] : texts) {
        json.push_back(Json::array({name, value}));
    }
    DataFiles::Write(File(), ToText(json));
}

}  // namespace

bool Has(const std::string& name) {
    return Shared().Contains(name);
}

std::string Get(const std::string& name, const std::string& otherwise) {
    return Shared().Get(name, otherwise);
}

void Set(const std::string& name, const std::string& value) {
    Shared().Set(name, value);
}

void Delete(const std::string& name) {
    Shared().Erase(name);
}

void DeleteAll() {
    Shared().Clear();
}

const OrderedMap<std::string, std::string>& All() {
    return Shared();
}

std::function<void()> MakeSave() {
    return [texts = std::vector(Shared().begin(), Shared().end())] { Write(texts); };
}

}  // namespace engine::Preferences
