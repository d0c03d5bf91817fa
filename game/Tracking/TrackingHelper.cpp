/*
 * Turns the total play time and the coin count into coarse labels, so that nearby values share
 * one. FindGroup picks an entry from a table of starts and steps and rounds the value down to a
 * step; the public functions format the result. The milestone timer uses the same rounding, so it
 * agrees with the label.
 */
#include "game/Tracking/TrackingHelper.h"

#include <fmt/format.h>

#include <algorithm>
#include <optional>
#include <span>

#include "framework/Base/SavedData.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Utils/EnumConverter.h"

namespace Tracking {

namespace {

// From so many seconds or coins on, the groups are so large.
struct Span {
    int start;
    int step;
};
using Spans = std::span<const Span>;

// In these tables the starts must fall, since the first entry that a value reaches wins. Each
// start also lies a whole number of the lower entry's steps above the lower start, so that groups
// meet without overlap.
constexpr Span PLAYTIME_SPANS[] = {{600, 60}, {0, 30}};
constexpr Span MILESTONE_SPANS[] = {{3600, 900}, {1800, 300}, {600, 60}, {0, 30}};
constexpr Span COIN_SPANS[] = {{2000, 250}, {500, 100}, {100, 50}, {0, 10}};
constexpr int MOST_COINS = 5000;

struct Group {
    int start;
    int size;
};

// None below 0.
std::optional<Group> FindGroup(Spans spans, int value) {
    const auto span = std::ranges::find_if(spans, [&](const Span& each) { return value >= each.start; });
    // 1300 in MILESTONE_SPANS reaches {600, 60}: (1300 - 600) % 60 is 40, so the group starts at
    // 1260, shown as "00:21:00", and is 60 long.
    return span != spans.end() ? std::optional(Group{value - (value - span->start) % span->step, span->step})
                               : std::nullopt;
}

int TotalPlaytime() {
    return static_cast<int>(Varnholt::SavedData::Launch().totalPlayTime);
}

std::string PlaytimeGroup(Spans spans) {
    const std::optional<Group> group = FindGroup(spans, TotalPlaytime());
    if (!group || IsPlaytimeOverLimit()) {
        return group ? ">05:00:00" : "";
    }
    return fmt::format("{:02}:{:02}:{:02}", group->start / 3600, group->start / 60 % 60, group->start % 60);
}

}  // namespace

bool IsPlaytimeOverLimit() {
    constexpr int LONGEST_PLAYTIME = 18000;
    return TotalPlaytime() >= LONGEST_PLAYTIME;
}

std::string GetPlaytimeGroup() {
    return PlaytimeGroup(PLAYTIME_SPANS);
}

std::string GetMilestonePlaytimeGroup() {
    return PlaytimeGroup(MILESTONE_SPANS);
}

int GetDurationTillNextMilestone() {
    const std::optional<Group> group = FindGroup(MILESTONE_SPANS, TotalPlaytime());
    // The extra second puts the total past the boundary when the timer ends: 1300 gives 1260 + 60
    // - 1300 + 1 = 21.
    return group ? group->start + group->size - TotalPlaytime() + 1 : 0;
}

std::string GetCoinGroup() {
    const int coins = SavedData::SavedDataManager::Instance().PlayerData().Coins();
    const std::optional<Group> group = FindGroup(COIN_SPANS, coins);
    if (!group) {
        return "";
    }
    // 730 coins give "700"; exactly 5000 already gives ">5000".
    return coins >= MOST_COINS ? ">5000" : std::to_string(group->start);
}

std::string GetSceneTrackingLabel(Enums::Scene scene) {
    if (scene != Enums::Scene::ClawMinigame) {
        return engine::NameOf(scene);
    }
    const Enums::HubAreaType area = SavedData::SavedDataManager::Instance().PlayerData().CurrentArea();
    return engine::NameOf(scene) + " " + engine::NameOf(Utils::SceneFromHub(area));
}

}  // namespace Tracking
