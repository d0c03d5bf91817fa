#pragma once

#include "engine/base/Enums.h"
#include "game/Enums/HubTutorials.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SavedData/TutorialsSavedDataManager.h"

namespace tests {

/// The others are complete, and all lessons are known but those that this area gives.
inline void ArriveIn(Enums::HubAreaType area) {
    using Enums::HubAreaType;
    using Enums::HubTutorials;
    SavedData::SavedDataManager& saved = SavedData::SavedDataManager::Instance();
    saved.PlayerData().SetMapEnabled(true);
    for (HubAreaType before = HubAreaType::Home; before != area;
         before = static_cast<HubAreaType>(static_cast<int>(before) + 1)) {
        saved.PlayerData().SetCurrentArea(before);
        saved.PlayerData().SetAreaComplete(before);
        for (const Enums::PombitType kind : saved.CharsData(before).AreaPombits()) {
            saved.CharsData(before).AddAdult(kind);
        }
        for (const auto& [lesson, name] : engine::EnumMembers<HubTutorials>()) {
            const bool isNew = lesson == HubTutorials::HouseUpgradeTutorial && before == HubAreaType::Home;
            if (!isNew && lesson != HubTutorials::RecurrentToyEnergyTutorial) {
                saved.TutorialData().CompleteTutorial(lesson);
                saved.TutorialData().CompleteSpecificHubTutorial(lesson);
            }
        }
    }
    saved.PlayerData().ToggleAreaLock(area, true);
    saved.PlayerData().SetLastDailyRewardDay(8);  // the rich first week is over
    saved.PlayerData().SetMaterials(30);
}

}  // namespace tests
