#pragma once

#include <optional>
#include <vector>

#include "engine/base/Fields.h"
#include "engine/base/OrderedMap.h"
#include "game/Enums/ClawTutorials.h"
#include "game/Enums/HubAreaType.h"
#include "game/Enums/HubTutorials.h"
#include "game/Enums/MapTutorials.h"
#include "game/Enums/TutorialExecutionType.h"

namespace SavedData {

using namespace Enums;

/// The lessons of one sort that were completed, in order; one may stand there more than once.
template <class Tutorial>
struct CompletedTutorialsData {
    std::vector<Tutorial> completedTutorials;

    FIELDS(CompletedTutorialsData, engine::NoBase, completedTutorials)
};

/// The same for every area by itself.
template <class Tutorial>
struct CompletedSpecificTutorialsData {
    engine::OrderedMap<HubAreaType, std::vector<Tutorial>> completedTutorials;

    FIELDS(CompletedSpecificTutorialsData, engine::NoBase, completedTutorials)
};

/// Which lessons the player has had.
class TutorialsSavedDataManager {
public:
    TutorialsSavedDataManager();

    void CompleteTutorial(HubTutorials tutorial);
    void CompleteTutorial(ClawTutorials tutorial);
    void CompleteTutorial(MapTutorials tutorial);
    /// In the area where the player is.
    void CompleteSpecificHubTutorial(HubTutorials tutorial);
    void CompleteSpecificHubTutorial(ClawTutorials tutorial);
    /// Takes back one completion.
    void SetTutorialAsUnComplete(HubTutorials tutorial);
    void SetTutorialAsUnComplete(ClawTutorials tutorial);

    /// A lesson of its own in every area is asked for one area: the player's, unless another is given.
    bool IsHubTutorialCompleted(HubTutorials tutorial, TutorialExecutionType type,
                                std::optional<HubAreaType> area = {}) const;
    bool IsClawTutorialCompleted(ClawTutorials tutorial, TutorialExecutionType type) const;
    bool IsMapTutorialCompleted(MapTutorials tutorial) const;

private:
    CompletedTutorialsData<HubTutorials> hubTutorialsData;
    CompletedTutorialsData<ClawTutorials> clawTutorialsData;
    CompletedTutorialsData<MapTutorials> mapTutorialsData;
    CompletedSpecificTutorialsData<HubTutorials> specificHubTutorialsData;
    CompletedSpecificTutorialsData<ClawTutorials> specificClawTutorialsData;
};

}  // namespace SavedData
