/*
 * Hands single sections of the settings file to a reading function, inside a guard that covers
 * both loading and reading. A missing section is reported and the function is not called.
 */
#include "engine/files/Settings.h"

#include "engine/content/ContentFile.h"

namespace engine::Settings {

void ReadSection(const std::string& section, const std::function<void(FieldReader&, const Json&)>& read) {
    static constexpr const char* FILE = "settings.json";
    Guard([&] {
        const Json settings = ReadContentFile(FILE);
        FieldReader reader(FILE, "/" + section);
        if (const auto found = settings.find(section); found != settings.end()) {
            read(reader, *found);
        } else {
            reader.Complain("this section is missing");
        }
    });
}

const AppInfo& App() {
    // Read at the first call and kept until the process ends.
    static const AppInfo app = Read<AppInfo>("app");
    return app;
}

}  // namespace engine::Settings
