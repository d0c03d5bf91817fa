#pragma once

#include <string>

#include "engine/content/FieldReader.h"

namespace engine {

/// Who made this application and what it is called.
struct AppInfo {
    std::string identifier;  // as the store knows it
    std::string version;     // three numbers with dots between them
    std::string studio;
    std::string name;

    FIELDS(AppInfo, NoBase, identifier, version, studio, name)
};

/// What differs from one build or installation to the next: identifiers, addresses, keys. They stand in
/// content/settings.json, in one section for each module that needs some. An empty address means that no
/// request is made there.
namespace Settings {

/// Fills a record from a section. What is wrong is logged and keeps its default.
void ReadSection(const std::string& section, const std::function<void(FieldReader&, const Json&)>& read);

template <Described Record>
Record Read(const std::string& section) {
    Record record;
    ReadSection(section, [&](FieldReader& reader, const Json& json) { reader.ReadFields(json, record); });
    return record;
}

const AppInfo& App();

}  // namespace Settings

}  // namespace engine
