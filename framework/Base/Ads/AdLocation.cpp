/*
 * Sorts the keywords of places into the two groups that decide when ads may appear. AdServices
 * holds forced places back until their pause is over, and in the paid edition it lets only soft
 * ones through. The groups have no keyword in common, so the paid edition shows no forced ads. A
 * new keyword belongs to neither until it is added to a list below.
 */
#include "framework/Base/Ads/AdLocation.h"

#include <algorithm>
#include <initializer_list>
#include <string_view>

namespace Varnholt {

namespace {

// The views make this a comparison of letters, not of pointers.
bool IsOneOf(const std::string& keyword, std::initializer_list<std::string_view> keywords) {
    return std::ranges::find(keywords, keyword) != keywords.end();
}

}  // namespace

// The size is fixed here and in the header. A new keyword needs both raised; a size larger than
// the list would leave null pointers at the end.
const std::array<const char*, 27> AdLocation::ALL = {KEYWORD_START,
                                                     KEYWORD_BETWEEN_SCENES,
                                                     KEYWORD_MOVIE_THEATER,
                                                     KEYWORD_SCENE_BANNER,
                                                     KEYWORD_BRANCH_END,
                                                     KEYWORD_PURCHASE_BRANCH,
                                                     KEYWORD_PURCHASE_UNLOCK_ALL,
                                                     KEYWORD_PURCHASE_TIME_LIMIT,
                                                     KEYWORD_DRESS_UP_ITEM,
                                                     KEYWORD_DECORATE_ITEM,
                                                     KEYWORD_DRAWING_COLOR,
                                                     KEYWORD_DRAWING_ITEM,
                                                     KEYWORD_MAIN_MAP_PANEL,
                                                     KEYWORD_MAP_PANEL,
                                                     KEYWORD_START_PANEL,
                                                     KEYWORD_PURCHASE_LIVE,
                                                     KEYWORD_INCREASE_STATUS,
                                                     KEYWORD_DRAG_ITEM,
                                                     KEYWORD_REWARD_COINS,
                                                     KEYWORD_DOUBLE_COINS,
                                                     KEYWORD_TOOL_UNLOCK,
                                                     KEYWORD_NOT_ENOUGH_COINS,
                                                     KEYWORD_TIMED_GIFT,
                                                     KEYWORD_CUSTOM_MORE_APPS,
                                                     KEYWORD_WATCH_AD_BUTTON,
                                                     KEYWORD_BRANCH_START_END,
                                                     KEYWORD_IN_GAME};

bool AdLocation::IsLocationForced(const std::string& keyword) {
    // The end of a branch goes by the word "forced", so that keyword is found here, while
    // "branch_end" is not.
    return IsOneOf(keyword,
                   {KEYWORD_START, KEYWORD_BETWEEN_SCENES, KEYWORD_BRANCH_END, KEYWORD_BRANCH_START_END});
}

bool AdLocation::IsLocationSoft(const std::string& keyword) {
    // Whole words count: "start_panel" is soft, but "start" is not.
    return IsOneOf(keyword,
                   {KEYWORD_START_PANEL, KEYWORD_MAIN_MAP_PANEL, KEYWORD_MAP_PANEL, KEYWORD_MOVIE_THEATER});
}

}  // namespace Varnholt
