/*
 * Turns a record's name and form into a path in the data folder and moves its JSON there or back,
 * as CBOR or as text.
 */
#include "game/Utils/FileManager.h"

#include "engine/content/BinaryJson.h"
#include "engine/files/DataFiles.h"

namespace Utils {

namespace {

// The form is part of the file name, so a record must be read in the form it was written in: "Pet"
// gives "Pet_BinaryData" or "Pet.json".
std::filesystem::path PathOf(FileForm form, const std::string& name) {
    return engine::DataFiles::Folder() / (name + (form == FileForm::Binary ? "_BinaryData" : ".json"));
}

}  // namespace

std::optional<engine::Json> ReadRecordFile(FileForm form, const std::string& name) {
    const std::optional<std::string> content = engine::DataFiles::Read(PathOf(form, name));
    if (!content) {
        return std::nullopt;
    }
    return form == FileForm::Binary ? engine::ParseCbor(*content) : engine::ParseJson(*content);
}

void WriteRecordFile(FileForm form, const std::string& name, const engine::Json& record) {
    std::string content;
    if (form == FileForm::Binary) {
        engine::Json::to_cbor(record, content);
    } else {
        content = engine::ToText(record);
    }
    engine::DataFiles::Write(PathOf(form, name), content);
}

}  // namespace Utils
