/*
 * Keeps five records of completed lessons in memory, read once by the constructor, and writes the
 * changed record back whole after each change. Questions are answered from memory alone. The
 * public methods only choose a record and its key; the templates below do the work. Hub and claw
 * lessons have two records each, one general and one split by area, and the execution type decides
 * which of them is asked. Map lessons have only a general one.
 */
#include "game/SavedData/TutorialsSavedDataManager.h"

#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataHelper.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SavedData/SavedRecords.h"
#include "game/Utils/CollectionExtensions.h"

namespace SavedData {

namespace {

// The constructor reads and the methods write under these same names. A changed text would leave
// earlier completions unread.
constexpr const char* COMPLETED_HUB_TUTORIALS = "CompletedHubTutorials";
constexpr const char* COMPLETED_CLAW_TUTORIALS = "CompletedClawTutorials";
constexpr const char* COMPLETED_SPECIFIC_HUB_TUTORIALS = "CompletedSpecificHubTutorials";
constexpr const char* COMPLETED_SPECIFIC_CLAW_TUTORIALS = "CompletedSpecificClawTutorials";
constexpr const char* COMPLETED_MAP_TUTORIALS = "CompletedMapTutorials";

// Asked afresh at each call rather than kept, so that the records by area follow the player to
// another area.
HubAreaType CurrentArea() {
    return SavedDataManager::Instance().PlayerData().CurrentArea();
}

// Appends without looking for the lesson first. Completed twice, it stands there twice, and one
// TakeBack still leaves it completed.
template <class Data, class Tutorial>
void Complete(Data& data, Tutorial tutorial, const char* key) {
    data.completedTutorials.push_back(tutorial);
    SetAsPropertyJson(key, data);
}

template <class Data, class Tutorial>
void CompleteInArea(Data& data, Tutorial tutorial, const char* key) {
    // The first completion in an area finds no list there yet, so this relies on the index to
    // provide an empty one.
    data.completedTutorials[CurrentArea()].push_back(tutorial);
    SetAsPropertyJson(key, data);
}

// Takes out a single entry, and saves even when there was none to take.
template <class Data, class Tutorial>
void TakeBack(Data& data, Tutorial tutorial, const char* key) {
    Utils::RemoveOne(data.completedTutorials, tutorial);
    SetAsPropertyJson(key, data);
}

// Uses Find and not the index, because a question must not add a list to the record. An area
// without a list has completed nothing.
template <class Data, class Tutorial>
bool IsCompletedIn(const Data& data, Tutorial tutorial, HubAreaType area) {
    const auto* completed = data.completedTutorials.Find(area);
    return completed && Utils::Contains(*completed, tutorial);
}

}  // namespace

TutorialsSavedDataManager::TutorialsSavedDataManager()
    : hubTutorialsData(GetFromPropertyJson<CompletedTutorialsData<HubTutorials>>(COMPLETED_HUB_TUTORIALS)),
      clawTutorialsData(GetFromPropertyJson<CompletedTutorialsData<ClawTutorials>>(COMPLETED_CLAW_TUTORIALS)),
      mapTutorialsData(GetFromPropertyJson<CompletedTutorialsData<MapTutorials>>(COMPLETED_MAP_TUTORIALS)),
      specificHubTutorialsData(GetFromPropertyJson<CompletedSpecificTutorialsData<HubTutorials>>(
          COMPLETED_SPECIFIC_HUB_TUTORIALS)),
      specificClawTutorialsData(GetFromPropertyJson<CompletedSpecificTutorialsData<ClawTutorials>>(
          COMPLETED_SPECIFIC_CLAW_TUTORIALS)) {}

void TutorialsSavedDataManager::CompleteTutorial(HubTutorials tutorial) {
    Complete(hubTutorialsData, tutorial, COMPLETED_HUB_TUTORIALS);
}
void TutorialsSavedDataManager::CompleteTutorial(ClawTutorials tutorial) {
    Complete(clawTutorialsData, tutorial, COMPLETED_CLAW_TUTORIALS);
}
void TutorialsSavedDataManager::CompleteTutorial(MapTutorials tutorial) {
    Complete(mapTutorialsData, tutorial, COMPLETED_MAP_TUTORIALS);
}

void TutorialsSavedDataManager::CompleteSpecificHubTutorial(HubTutorials tutorial) {
    CompleteInArea(specificHubTutorialsData, tutorial, COMPLETED_SPECIFIC_HUB_TUTORIALS);
}
// Records a claw lesson, although the name says hub: the type of the argument picks the overload,
// and with it the record and the key.
void TutorialsSavedDataManager::CompleteSpecificHubTutorial(ClawTutorials tutorial) {
    CompleteInArea(specificClawTutorialsData, tutorial, COMPLETED_SPECIFIC_CLAW_TUTORIALS);
}

// Touches the general record only. A completion that was recorded for an area stays.
void TutorialsSavedDataManager::SetTutorialAsUnComplete(HubTutorials tutorial) {
    TakeBack(hubTutorialsData, tutorial, COMPLETED_HUB_TUTORIALS);
}
void TutorialsSavedDataManager::SetTutorialAsUnComplete(ClawTutorials tutorial) {
    TakeBack(clawTutorialsData, tutorial, COMPLETED_CLAW_TUTORIALS);
}

// The area matters for HubSpecific alone; with another type the general record is asked and the
// area is ignored. HubSpecific without an area asks the list of the area where the player is now.
bool TutorialsSavedDataManager::IsHubTutorialCompleted(HubTutorials tutorial, TutorialExecutionType type,
                                                       std::optional<HubAreaType> area) const {
    return type == TutorialExecutionType::HubSpecific
               ? IsCompletedIn(specificHubTutorialsData, tutorial, area ? *area : CurrentArea())
               : Utils::Contains(hubTutorialsData.completedTutorials, tutorial);
}

// Takes no area, so a HubSpecific claw lesson can be asked only for the area where the player is.
bool TutorialsSavedDataManager::IsClawTutorialCompleted(ClawTutorials tutorial,
                                                        TutorialExecutionType type) const {
    return type == TutorialExecutionType::HubSpecific
               ? IsCompletedIn(specificClawTutorialsData, tutorial, CurrentArea())
               : Utils::Contains(clawTutorialsData.completedTutorials, tutorial);
}

bool TutorialsSavedDataManager::IsMapTutorialCompleted(MapTutorials tutorial) const {
    return Utils::Contains(mapTutorialsData.completedTutorials, tutorial);
}

}  // namespace SavedData
