#include "tests/play/PlayDiary.h"

#include <fmt/format.h>

#include <algorithm>
#include <iostream>
#include <limits>

#include "game/Enums/ToyType.h"
#include "game/HubArea/Chars/PetCounts.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/DressUpSharedDataManager.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"

namespace tests {

void PlayDiary::Look(double minute) {
    SavedData::SavedDataManager& saved = SavedData::SavedDataManager::Instance();
    const SavedData::HubDataManagerBase& hub = saved.HubData(area);
    const SavedData::CharsSavedDataManagerBase& pets = saved.CharsData(area);
    for (size_t i = 0; i < pets.AreaPombits().size(); ++i) {
        if (pets.Blobs().Get(pets.AreaPombits()[i]) > 0) {
            Note(fmt::format("young pet of kind {}", i + 1), minute);
        }
        if (pets.Adults().Get(pets.AreaPombits()[i]) > 0) {
            Note(fmt::format("grown pet of kind {}", i + 1), minute);
        }
    }
    const std::pair count(HubArea::CountAll(pets.Blobs()), HubArea::CountAll(pets.Adults()));
    if (count != std::exchange(petCount, count)) {
        petMinutes.push_back(minute);
    }
    int toys = 0;
    for (const Enums::ToyType toy : hub.toys.UnlockedToys()) {
        const bool isWardrobe = Enums::IsWardrobe(toy);
        Note(isWardrobe ? "wardrobe" : fmt::format("toy {}", ++toys), minute);
    }
    for (size_t i = 0; i < hub.spots.CapsuleSpots().size(); ++i) {
        if (hub.spots.CapsuleSpots()[i].capsuleSpotState != Enums::CapsuleSpotState::Locked) {
            Note(fmt::format("place {} in the house", i + 1), minute);
        }
    }
    for (const auto& cloth : saved.DressUpSharedData().GetUnlockedClothes()) {
        Note("cloth " + cloth.type, minute);
    }
    if (hub.IsCoinsShopEnabled()) {
        Note("shop", minute);
    }
    if (saved.PlayerData().IsMapEnabled()) {
        Note("map", minute);
    }
    if (const int day = saved.PlayerData().LastDailyRewardDay(); day > 0) {
        Note(fmt::format("daily reward {}", day), minute);
    }
    if (saved.PlayerData().IsAreaComplete(area)) {
        Note("area complete", minute);
    }
}

void PlayDiary::Note(const std::string& event, double minute) {
    if (minutes.emplace(event, minute).second) {
        std::cout << fmt::format("{:6.1f}  {}\n", minute, event) << std::flush;
    }
}

double PlayDiary::MinuteOf(const std::string& event) const {
    const auto found = minutes.find(event);
    return found == minutes.end() ? std::numeric_limits<double>::infinity() : found->second;
}

double PlayDiary::LongestPause(double until) const {
    std::vector<double> times{0, until};
    for (const auto& [event, minute] : minutes) {
        times.push_back(std::min(minute, until));
    }
    std::ranges::sort(times);
    double longest = 0;
    for (size_t i = 1; i < times.size(); ++i) {
        longest = std::max(longest, times[i] - times[i - 1]);
    }
    return longest;
}

}  // namespace tests
