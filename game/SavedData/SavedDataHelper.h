#pragma once

#include <string>
#include <vector>

#include "engine/base/DateTime.h"
#include "engine/base/Log.h"
#include "engine/content/FieldWriter.h"
#include "framework/Base/SavedData.h"
#include "game/Enums/HubAreaType.h"

/// How the game's values stand in the framework's store: numbers as they are, yes and no as 1 and 0, dates
/// with seven digits of their seconds, records as JSON. Which of the two JSON styles a key uses never
/// changes.
namespace SavedData {

/// "Area_Beach_Energy"
std::string AreaSaveKey(const std::string& key, Enums::HubAreaType area);

bool GetBool(const std::string& key, bool otherwise = false);
void SetBool(const std::string& key, bool value);

/// The first day of year 1 when there is no date or a bad one.
engine::DateTime GetDateTime(const std::string& key);
void SetDateTime(const std::string& key, const engine::DateTime& date);

/// A new record when the key is absent, blank or holds what cannot be read.
template <class Record>
Record GetRecord(const std::string& key, engine::JsonStyle style) {
    Record record{};
    const std::string text = Varnholt::SavedData::GetJSON(key);
    if (text.find_first_not_of(" \t\r\n") != std::string::npos) {
        try {
            engine::FieldReader(style).Read(engine::ParseJson(text), record);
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
