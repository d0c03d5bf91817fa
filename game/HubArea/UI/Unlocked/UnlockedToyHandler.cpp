#include "game/HubArea/UI/Unlocked/UnlockedToyHandler.h"

#include "game/Utils/TempDataManager.h"

namespace HubArea {

const Toys::ToyData& UnlockedToyHandler::LatestToy() const {
    return *toysData->At(Utils::TempDataManager::Instance().latestUnlockedToy);
}

}  // namespace HubArea
