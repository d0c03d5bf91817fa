#pragma once

#include <string>

#include "engine/base/DateTime.h"
#include "engine/base/Fields.h"
#include "engine/content/JsonFwd.h"
#include "framework/Base/SavedData.h"
#include "game/Enums/HubAreaType.h"

/// What the game remembers of its player. Below it lies the framework's store, which bears the same name and
/// is called Store here. This file tells how the game's values stand in it: numbers as they are, yes and no
/// as 1 and 0, dates with seven digits of their seconds. SavedRecords.h has the same for records.
namespace SavedData {

namespace Store = Varnholt::SavedData;

/// "Area_Beach_Energy"
std::string AreaSaveKey(const std::string& key, Enums::HubAreaType area);

/// The most that is believed of any saved number. Play comes nowhere near it, and sums of such numbers still
/// count: a damaged save shall not turn what a player owns negative.
inline constexpr int MOST = 10'000'000;

/// Within these limits; 0 when there is none.
int GetNumber(const std::string& key);

/// The JSON of a saved record, with all whole numbers within the limits. Throws for a bad one.
engine::Json ParseRecord(const std::string& text);

bool GetBool(const std::string& key, bool otherwise = false);
void SetBool(const std::string& key, bool value);

/// The first day of year 1 when there is no date or a bad one.
engine::DateTime GetDateTime(const std::string& key);
void SetDateTime(const std::string& key, const engine::DateTime& date);

}  // namespace SavedData
