#pragma once

#include "engine/base/Log.h"
#include "engine/content/FieldWriter.h"
#include "game/SavedData/SavedDataHelper.h"

/// Records in the framework's store, as JSON in one of two styles. Which of them a key uses never changes.
namespace SavedData {

/// A new record when the key is absent, blank or holds what cannot be read.
template <class Record>
Record GetRecord(const std::string& key, engine::JsonStyle style) {
    Record record{};
    const std::string text = Varnholt::SavedData::GetJSON(key);
    if (text.find_first_not_of(" \t\r\n") != std::string::npos) {
        try {
            engine::FieldReader(style).Read(ParseRecord(text), record);
        } catch (const std::exception& error) {
            engine::LogError("The saved value {} cannot be read and counts as absent: {}", key, error.what());
            record = Record{};
        }
    }
    return record;
}

template <class Record>
Record GetFromJson(const std::string& key) {
    return GetRecord<Record>(key, engine::JsonStyle::Field);
}
template <class Record>
Record GetFromPropertyJson(const std::string& key) {
    return GetRecord<Record>(key, engine::JsonStyle::Property);
}

template <class Record>
void SetAsJson(const std::string& key, const Record& record) {
    Varnholt::SavedData::SetJSON(key,
                                 engine::ToText(engine::FieldWriter(engine::JsonStyle::Field).Write(record)));
}
template <class Record>
void SetAsPropertyJson(const std::string& key, const Record& record) {
    Varnholt::SavedData::SetJSON(
        key, engine::ToText(engine::FieldWriter(engine::JsonStyle::Property).Write(record)));
}

}  // namespace SavedData
