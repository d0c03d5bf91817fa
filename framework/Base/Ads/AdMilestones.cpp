/*
 * Turns a count of finished ads into the name of an analytics event if it is one of a few fixed
 * milestones.
 */
#include "framework/Base/Ads/AdMilestones.h"

#include <algorithm>

namespace Varnholt {

namespace {

std::string FindMilestone(std::initializer_list<const char*> milestones, const std::string& event,
                          const std::string& count) {
    // Compared as text, so "10" is found and "010" is not.
    return std::ranges::find(milestones, count) != milestones.end() ? event + count : "";
}

}  // namespace

std::string AdMilestone(const std::string& count) {
    return FindMilestone({"10", "20", "30", "40", "50"}, "ad_finished_", count);
}

std::string AdMilestoneOfFirstDay(int daysSinceInstall, const std::string& count) {
    // Day 0 is the day of the install; from day 1 on there is no event.
    return daysSinceInstall > 0
               ? ""
               : FindMilestone({"2", "4", "6", "8", "10", "15", "20", "25"}, "ad_finished_24h_", count);
}

}  // namespace Varnholt
