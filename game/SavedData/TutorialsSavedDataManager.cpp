#include "game/SavedData/TutorialsSavedDataManager.h"

#include "game/SavedData/SavedDataHelper.h"
#include "game/SavedData/SavedDataManager.h"

namespace SavedData {

namespace {

constexpr const char* COMPLETED_HUB_TUTORIALS = "CompletedHubTutorials";
constexpr const char* COMPLETED_CLAW_TUTORIALS = "CompletedClawTutorials";
constexpr const char* COMPLETED_SPECIFIC_HUB_TUTORIALS = "CompletedSpecificHubTutorials";
constexpr const char* COMPLETED_SPECIFIC_CLAW_TUTORIALS = "CompletedSpecificClawTutorials";
constexpr const char* COMPLETED_MAP_TUTORIALS = "CompletedMapTutorials";

HubAreaType CurrentArea() {
    return SavedDataManager::Instance().PlayerData().CurrentArea();
}

template <class Tutorial>
bool Contains(const std::vector<Tutorial>& tutorials, Tutorial sought) {
    return std::ranges::find(tutorials, sought) != tutorials.end();
}

template <class Data, class Tutorial>
void Complete(Data& data, Tutorial tutorial, const char* key) {
    data.completedTutorials.push_back(tutorial);
    SetAsPropertyJson(key, data);
}

template <class Data, class Tutorial>
void CompleteInArea(Data& data, Tutorial tutorial, const char* key) {
    data.completedTutorials[CurrentArea()].push_back(tutorial);
    SetAsPropertyJson(key, data);
}

template <class Data, class Tutorial>
void TakeBack(Data& data, Tutorial tutorial, const char* key) {
    if (const auto found = std::ranges::find(data.completedTutorials, tutorial);
        found != data.completedTutorials.end()) {
        data.completedTutorials.erase(found);
    }
    SetAsPropertyJson(key, data);
}

template <class Data, class Tutorial>
bool IsCompletedIn(const Data& data, Tutorial tutorial, HubAreaType area) {
    const auto* completed = data.completedTutorials.Find(area);
    return completed && Contains(*completed, tutorial);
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
void TutorialsSavedDataManager::CompleteSpecificHubTutorial(ClawTutorials tutorial) {
    CompleteInArea(specificClawTutorialsData, tutorial, COMPLETED_SPECIFIC_CLAW_TUTORIALS);
}

void TutorialsSavedDataManager::SetTutorialAsUnComplete(HubTutorials tutorial) {
    TakeBack(hubTutorialsData, tutorial, COMPLETED_HUB_TUTORIALS);
}
void TutorialsSavedDataManager::SetTutorialAsUnComplete(ClawTutorials tutorial) {
    TakeBack(clawTutorialsData, tutorial, COMPLETED_CLAW_TUTORIALS);
}

bool TutorialsSavedDataManager::IsHubTutorialCompleted(HubTutorials tutorial, TutorialExecutionType type,
                                                       std::optional<HubAreaType> area) const {
    return type == TutorialExecutionType::HubSpecific
               ? IsCompletedIn(specificHubTutorialsData, tutorial, area ? *area : CurrentArea())
               : Contains(hubTutorialsData.completedTutorials, tutorial);
}

bool TutorialsSavedDataManager::IsClawTutorialCompleted(ClawTutorials tutorial,
                                                        TutorialExecutionType type) const {
    return type == TutorialExecutionType::HubSpecific
               ? IsCompletedIn(specificClawTutorialsData, tutorial, CurrentArea())
               : Contains(clawTutorialsData.completedTutorials, tutorial);
}

bool TutorialsSavedDataManager::IsMapTutorialCompleted(MapTutorials tutorial) const {
    return Contains(mapTutorialsData.completedTutorials, tutorial);
}

}  // namespace SavedData
