#pragma once

#include <string>

namespace Varnholt {

/// The event that tells the analytics how many ads a player has seen over all runs, as "ad_finished_10".
/// Empty for the counts between two milestones.
std::string AdMilestone(const std::string& count);
/// The same for those of the day of the install, as "ad_finished_24h_2".
std::string AdMilestoneOfFirstDay(int daysSinceInstall, const std::string& count);

}  // namespace Varnholt
