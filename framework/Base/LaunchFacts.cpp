/*
 * Turns the saved keys into a LaunchFacts and back. A new player gets fresh facts, a returning one
 * gets them from the store with the session counted up, and FromPairs takes them from elsewhere
 * after checking them. None of these three writes anything: WriteToStore saves the facts, and
 * NoteVersion separately saves the running version. NoteVersion must come after FromStore, or the
 * previous version is lost.
 */
#include "framework/Base/LaunchFacts.h"

#include <cmath>

#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/files/Settings.h"
#include "framework/Base/MathUtils.h"
#include "framework/Base/SavedData.h"
#include "framework/Base/SystemUtils.h"

namespace Varnholt {

namespace {

constexpr const char* PLAYER_ID = "player_id";
constexpr const char* SESSION_NUMBER = "session_num";
constexpr const char* TOTAL_PLAY_TIME = "total_play_time";
constexpr const char* FIRST_LAUNCH_TIMESTAMP = "first_launch_timestamp";
constexpr const char* FIRST_LAUNCH_VERSION_CODE = "first_launch_version_code";
constexpr const char* LAST_LAUNCH_VERSION_CODE = "last_launch_version_code";

int RunningVersionCode() {
    return SystemUtils::ConvertVersionStringToCode(engine::Settings::App().version);
}

// The thousandth of the second, then digits and capital letters.
std::string NewPlayerId() {
    constexpr std::string_view CHARACTERS = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ";
    constexpr int64_t TICKS_PER_THOUSANDTH = engine::DateTime::TICKS_PER_SECOND / 1000;
    constexpr size_t LENGTH = 16;
    // The remainder is 0 to 999 and is padded to three digits, so 7 gives "007". The loop then
    // adds 13 random characters to reach 16.
    std::string id = fmt::format("{:03}", engine::Time::UtcNow().ticks / TICKS_PER_THOUSANDTH % 1000);
    while (id.size() < LENGTH) {
        id += CHARACTERS[static_cast<size_t>(engine::Random::Below(static_cast<int>(CHARACTERS.size())))];
    }
    return id;
}

}  // namespace

LaunchFacts LaunchFacts::ForNewPlayer() {
    LaunchFacts facts;
    facts.playerId = NewPlayerId();
    facts.isFirstRun = true;
    facts.firstLaunchTimestamp = std::floor(engine::Time::UtcNow().ToUnixSeconds());
    // There is no earlier start, so the last version is the running one as well. The session
    // number keeps its default of 1.
    facts.firstLaunchVersionCode = facts.lastLaunchVersionCode = RunningVersionCode();
    return facts;
}

LaunchFacts LaunchFacts::FromStore() {
    LaunchFacts facts;
    facts.playerId = SavedData::GetString(PLAYER_ID);
    // Counts this start in memory; the store keeps the old number until WriteToStore is called.
    facts.sessionNumber = SavedData::GetInt(SESSION_NUMBER) + 1;
    facts.totalPlayTime = SavedData::GetInt(TOTAL_PLAY_TIME);
    facts.firstLaunchTimestamp = SavedData::GetDouble(FIRST_LAUNCH_TIMESTAMP);
    facts.firstLaunchVersionCode = SavedData::GetInt(FIRST_LAUNCH_VERSION_CODE);
    facts.lastLaunchVersionCode = SavedData::GetInt(LAST_LAUNCH_VERSION_CODE);
    return facts;
}

std::optional<LaunchFacts> LaunchFacts::FromPairs(const engine::OrderedMap<std::string, std::string>& pairs) {
    const auto sessionNumber = MathUtils::ParseInt(pairs.Get(SESSION_NUMBER));
    const auto totalPlayTime = MathUtils::ParseInt(pairs.Get(TOTAL_PLAY_TIME));
    const auto versionCode = MathUtils::ParseInt(pairs.Get(FIRST_LAUNCH_VERSION_CODE));
    // The default of -1 marks a text that is no number, while a timestamp of 0 still passes the
    // check below.
    const double timestamp = MathUtils::ParseDouble(pairs.Get(FIRST_LAUNCH_TIMESTAMP), -1);
    if (!pairs.Contains(PLAYER_ID) || !sessionNumber || !totalPlayTime || !versionCode || timestamp < 0) {
        return std::nullopt;
    }
    LaunchFacts facts;
    facts.playerId = pairs.At(PLAYER_ID);
    // Not raised by one, unlike in FromStore.
    facts.sessionNumber = *sessionNumber;
    facts.totalPlayTime = *totalPlayTime;
    facts.firstLaunchTimestamp = timestamp;
    facts.firstLaunchVersionCode = *versionCode;
    // The pairs are not asked for the last version, so it stays 0, and isFirstRun stays false.
    return facts;
}

void LaunchFacts::WriteToStore() const {
    SavedData::SetString(PLAYER_ID, playerId);
    SavedData::SetInt(SESSION_NUMBER, sessionNumber);
    // Stored as whole seconds. In the usual rounding mode halves go to the even number: 12.5
    // becomes 12 and 13.5 becomes 14.
    SavedData::SetInt(TOTAL_PLAY_TIME, static_cast<int>(std::nearbyint(totalPlayTime)));
    SavedData::SetDouble(FIRST_LAUNCH_TIMESTAMP, firstLaunchTimestamp);
    // The last version is left out on purpose of order: it changes through NoteVersion alone, so
    // writing the facts does not overwrite it.
    SavedData::SetInt(FIRST_LAUNCH_VERSION_CODE, firstLaunchVersionCode);
}

void LaunchFacts::NoteVersion() {
    SavedData::SetInt(LAST_LAUNCH_VERSION_CODE, RunningVersionCode());
}

}  // namespace Varnholt
