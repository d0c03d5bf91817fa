#pragma once

#include <array>
#include <memory>
#include <string>

namespace Varnholt {

struct AdData;

/// One entry of a place in the game that may show ads: the configuration lists the ads of each place under
/// its keyword. Keywords are compared letter by letter.
struct AdLocation {
    static constexpr const char* KEYWORD_START = "start";
    static constexpr const char* KEYWORD_BETWEEN_SCENES = "between_scenes";
    static constexpr const char* KEYWORD_MOVIE_THEATER = "movie_theater";
    static constexpr const char* KEYWORD_SCENE_BANNER = "scene_banner";
    static constexpr const char* KEYWORD_BRANCH_END = "forced";
    static constexpr const char* KEYWORD_PURCHASE_BRANCH = "purchase_branch";
    static constexpr const char* KEYWORD_PURCHASE_UNLOCK_ALL = "purchase_unlock_all";
    static constexpr const char* KEYWORD_PURCHASE_TIME_LIMIT = "purchase_time_limit";
    static constexpr const char* KEYWORD_DRESS_UP_ITEM = "dressup_item";
    static constexpr const char* KEYWORD_DECORATE_ITEM = "decorate_item";
    static constexpr const char* KEYWORD_DRAWING_COLOR = "drawing_color";
    static constexpr const char* KEYWORD_DRAWING_ITEM = "drawing_item";
    static constexpr const char* KEYWORD_MAIN_MAP_PANEL = "main_map_panel";
    static constexpr const char* KEYWORD_MAP_PANEL = "map_panel";
    static constexpr const char* KEYWORD_START_PANEL = "start_panel";
    static constexpr const char* KEYWORD_PURCHASE_LIVE = "purchase_live";
    static constexpr const char* KEYWORD_INCREASE_STATUS = "increase_status";
    static constexpr const char* KEYWORD_DRAG_ITEM = "drag_and_drop_item";
    static constexpr const char* KEYWORD_REWARD_COINS = "reward_coins";
    static constexpr const char* KEYWORD_DOUBLE_COINS = "double_coins";
    static constexpr const char* KEYWORD_TOOL_UNLOCK = "tool_unlock";
    static constexpr const char* KEYWORD_NOT_ENOUGH_COINS = "not_enough_coins";
    static constexpr const char* KEYWORD_TIMED_GIFT = "timed_gift";
    static constexpr const char* KEYWORD_CUSTOM_MORE_APPS = "custom_more_apps";
    static constexpr const char* KEYWORD_WATCH_AD_BUTTON = "watch_ad_button";
    static constexpr const char* KEYWORD_BRANCH_START_END = "branch_start_end";
    static constexpr const char* KEYWORD_IN_GAME = "in_game";
    static constexpr const char* KEYWORD_DEBUG_CONSOLE = "debug_console";

    /// Every keyword that a game may use, the console's own left out.
    static const std::array<const char*, 27> ALL;

    /// A place where an ad comes unasked; the pause between forced ads holds for these.
    static bool IsLocationForced(const std::string& keyword);
    /// One of the few places that also show ads in the game's paid edition.
    static bool IsLocationSoft(const std::string& keyword);

    std::string keyword;
    int locationId = 0;
    int campaignId = 0;
    int adId = 0;
    int priority = 0;     // the lowest number is tried first
    double fillRate = 0;  // for the eye only
    std::shared_ptr<AdData> ad;
};

}  // namespace Varnholt
