/*
 * Keeps a ready text about the ad that ended last; until one has, Info gives the starting text.
 */
#include "framework/Base/Console/LastAd.h"

#include <fmt/format.h>

#include "framework/Base/AdServices.h"

namespace Varnholt::LastAd {

namespace {

std::string info = "No ad was completed yet.";

void Keep(const std::string& network, const std::string& type, bool isCompleted) {
    // An ad that was not completed also replaces the text, with "Reward given: 0".
    info = fmt::format("Last completed ad info:\nAd network: {}\nAd type: {}\nReward given: {}\n", network,
                       type, isCompleted ? 1 : 0);
}

}  // namespace

void Init() {
    AdServices::AdEnded().Subscribe(engine::FOREVER, Keep);
}

const std::string& Info() {
    return info;
}

}  // namespace Varnholt::LastAd
