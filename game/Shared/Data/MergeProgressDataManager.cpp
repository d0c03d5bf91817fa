/*
 * Works out from the saved pets, capsules and spots how far each kind has come, in the area's
 * order. UpdateProgress stores the result, and IsTypeUnlocked and IsProgressionCompleted answer
 * from it, so they know only what the last update saw. GetCharStateOfType and
 * IsCapsulePlacedInInventoryOrScene read the saved data at each call.
 */
#include "game/Shared/Data/MergeProgressDataManager.h"

#include <algorithm>

#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/RewardsSavedDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"

namespace Shared {

using SavedData::SavedDataManager;

// An empty list of types throws at at(0). Until something is reached, the latest pet is the first
// kind in state Unknown.
MergeProgressDataManager::MergeProgressDataManager(std::vector<PombitType> typesInOrder, HubAreaType area)
    : area(area),
      typesForProgression(std::move(typesInOrder)),
      latestUnlockedPombit(typesForProgression.at(0), CharProgressState::Unknown) {
    UpdateProgress();
}

void MergeProgressDataManager::UpdateProgress(std::optional<ReachedPombit> made) {
    for (PombitType type : typesForProgression) {
        CharProgressState state = GetCharStateOfType(type);
        if (made && made->first == type) {
            // The pet being made can raise the state but not lower it: a new Blob of a kind that
            // has an Adult leaves Adult. This needs the states to be declared in ascending order.
            state = std::max(state, made->second);
        }
        collectedChars.Set(type, state);
        // Stops after the entry is set, so the first kind without an adult is still in the map.
        // With Adult, Blob and a third kind, the first two are entered.
        if (state != CharProgressState::Adult) {
            break;
        }
    }
    if (made) {
        // Compared with the saved states, because collectedChars may already contain the new pet
        // from the loop above. The caller must therefore report it before its state is saved.
        const auto* saved = SavedDataManager::Instance().CharsData(area).CharStates().Find(made->first);
        if (!saved || *saved < made->second) {
            latestUnlockedPombit = *made;
            hasUnlockedNewPombitOrState = true;
        }
    }
}

bool MergeProgressDataManager::IsTypeUnlocked(PombitType type, CharProgressState expected) const {
    const CharProgressState* state = collectedChars.Find(type);
    return state && *state == expected;
}

bool MergeProgressDataManager::IsProgressionCompleted() const {
    // The size is checked too, since the loop may have stopped early and kinds not yet reached
    // have no entry.
    return collectedChars.Size() >= typesForProgression.size() &&
           std::ranges::all_of(collectedChars,
                               [](const auto& each) { return each.second == CharProgressState::Adult; });
}

// Asks from the highest state down, so a kind with both an adult and a blob counts as Adult.
CharProgressState MergeProgressDataManager::GetCharStateOfType(PombitType type) const {
    const SavedData::CharsSavedDataManagerBase& chars = SavedDataManager::Instance().CharsData(area);
    if (chars.Adults().Get(type) > 0) {
        return CharProgressState::Adult;
    }
    if (chars.Blobs().Get(type) > 0) {
        return CharProgressState::Blob;
    }
    return IsCapsulePlacedInInventoryOrScene(type) ? CharProgressState::Capsule : CharProgressState::Unknown;
}

bool MergeProgressDataManager::IsCapsulePlacedInInventoryOrScene(PombitType type) const {
    SavedDataManager& data = SavedDataManager::Instance();
    // A spot counts from Reserved on, which includes a capsule still on its way there. The spot's
    // type is checked as well, because a spot can also hold clothes.
    const auto isHatching = [type](const SavedData::CapsuleSpotData& spot) {
        return spot.capsuleSpotState >= CapsuleSpotState::Reserved &&
               spot.spotType == CapsuleSpotType::Character && spot.capsuleType == type;
    };
    const auto isInInventory = [type](const SavedData::InventoryCapsuleData& capsule) {
        return capsule.type == type;
    };
    return std::ranges::any_of(data.HubData(area).inventory.InventoryCharCapsules(), isInInventory) ||
           data.RewardsData(area).clawRewardsBox.Holds(type) ||
           std::ranges::any_of(data.HubData(area).spots.CapsuleSpots(), isHatching);
}

}  // namespace Shared
