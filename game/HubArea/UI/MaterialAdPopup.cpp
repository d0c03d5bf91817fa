#include "game/HubArea/UI/MaterialAdPopup.h"

#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"

namespace HubArea {

namespace {

int PlayersMaterials() {
    return SavedData::SavedDataManager::Instance().PlayerData().Materials();
}

}  // namespace

void MaterialAdPopup::Open() {
    CurrencyAdPopup::Open();
    level.Begin(*Host(), ShareOf(PlayersMaterials()));
}

void MaterialAdPopup::FillJar(int amount) {
    constexpr float TIME_TO_FALL = 0.3f;
    constexpr float TIME_TO_FILL = 0.3f;
    level.MoveTo(ShareOf(PlayersMaterials() + amount), TIME_TO_FILL).SetDelay(TIME_TO_FALL);
}

float MaterialAdPopup::ShareOf(int amount) const {
    return static_cast<float>(amount) / static_cast<float>(materials);
}

}  // namespace HubArea
