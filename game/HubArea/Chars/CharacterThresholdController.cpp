/*
 * Picks a table of limits by the memory of the device once, at construction, and then looks up the
 * row for a number of pets.
 */
#include "game/HubArea/Chars/CharacterThresholdController.h"

#include <algorithm>

#include "engine/base/Memory.h"

namespace HubArea {

namespace {

constexpr int MEDIUM_RAM = 1536;
constexpr int HIGH_RAM = 2048;
constexpr int ULTRA_RAM = 3072;

// A device with exactly the memory of a step belongs to the step below: 2048 gets the table that
// begins with {0, 10}.
std::vector<CharacterThresholdInfo> ThresholdsFor(int memoryInMegabytes) {
    if (memoryInMegabytes > ULTRA_RAM) {
        return {{0, 30}, {30, 4}, {40, 5}};
    }
    if (memoryInMegabytes > HIGH_RAM) {
        return {{0, 20}, {20, 3}, {30, 4}};
    }
    if (memoryInMegabytes > MEDIUM_RAM) {
        return {{0, 10}, {10, 2}, {20, 3}};
    }
    return {{0, 10}, {10, 2}};
}

}  // namespace

CharacterThresholdController::CharacterThresholdController()
    : CharacterThresholdController(engine::Memory::OfDevice()) {}

CharacterThresholdController::CharacterThresholdController(int memoryInMegabytes)
    : characterThresholds(ThresholdsFor(memoryInMegabytes)) {}

const CharacterThresholdInfo& CharacterThresholdController::GetSameCharacterLimit(int petCount) const {
    // Finds the first row that begins above petCount and takes the one before it. In {0, 10}, {10,
    // 2}, {20, 3}, 15 pets get {10, 2} and 20 get {20, 3}. The search skips the first row, so
    // there is one before the result in any case, even for no pets.
    const auto next =
        std::ranges::upper_bound(characterThresholds.begin() + 1, characterThresholds.end(), petCount, {},
                                 &CharacterThresholdInfo::thresholdCharacterAmount);
    return *std::prev(next);
}

}  // namespace HubArea
