/*
 * Runs the lesson of the first visit: the camera rides to the Yard, and on arrival the hint
 * appears and the lesson counts as completed.
 */
#include "game/Map/MapTutorials.h"

#include "game/Map/MapManager.h"
#include "game/SavedData/TutorialsSavedDataManager.h"

namespace Map {

using Enums::HubAreaType;
using Tutorials::TutorialState;

bool FirstVisitTutorial::CanExecute() {
    return map.IsAreaUnlocked(HubAreaType::Yard);
}

void FirstVisitTutorial::TryExecute(bool canActivate) {
    if (!canActivate || State() != TutorialState::Inactive) {
        return;
    }
    // Active is set before the ride begins, so a further call on the way returns at the check
    // above and doesn't start a second ride.
    SetState(TutorialState::Active);
    map.MoveCameraToArea(HubAreaType::Yard, false, {this, [this] {
                                                        map.ShowAreaHint(HubAreaType::Yard);
                                                        SetState(TutorialState::Completed);
                                                    }});
}

MapTutorialsManager::MapTutorialsManager(MapManager& map) {
    auto tutorial = std::make_unique<FirstVisitTutorial>(1, map);
    // The saved data is asked first, because the move into the pending list leaves the pointer
    // empty.
    if (!SavedData::SavedDataManager::Instance().TutorialData().IsMapTutorialCompleted(
            tutorial->Tutorial())) {
        AddPending(std::move(tutorial));
    }
}

}  // namespace Map
