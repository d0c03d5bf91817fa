#pragma once

#include <optional>

#include "engine/base/Log.h"
#include "engine/content/FieldWriter.h"

/// Keeps single records in files of their own beside the saved games. A file that is missing or damaged
/// reads as none; nothing here throws.
namespace Utils {

enum class FileForm { Binary, Json };

/// None for a missing file; throws for a bad one.
std::optional<engine::Json> ReadRecordFile(FileForm form, const std::string& name);
void WriteRecordFile(FileForm form, const std::string& name, const engine::Json& record);

/// The given name, or that of the record's class when it is blank.
template <class Record>
std::string CheckAndUpdateName(const std::string& name) {
    const bool isBlank = name.find_first_not_of(" \t\n") == std::string::npos;
    return isBlank ? std::string(engine::FieldAccess::NameOf<Record>()) : name;
}

template <class Record>
std::optional<Record> TryReadData(FileForm form, const std::string& givenName) {
    const std::string name = CheckAndUpdateName<Record>(givenName);
    try {
        if (const std::optional<engine::Json> json = ReadRecordFile(form, name); json && json->is_object()) {
            Record record{};
            engine::FieldReader(engine::JsonStyle::Field).Read(*json, record);
            return record;
        }
    } catch (const std::exception& error) {
        engine::LogError("Error while reading data {}: {}", name, error.what());
    }
    return std::nullopt;
}

template <class Record>
void WriteData(FileForm form, const Record& record, const std::string& givenName) {
    const std::string name = CheckAndUpdateName<Record>(givenName);
    try {
        WriteRecordFile(form, name, engine::FieldWriter(engine::JsonStyle::Field).Write(record));
    } catch (const std::exception& error) {
        engine::LogError("Error while writing data {}: {}", name, error.what());
    }
}

}  // namespace Utils
