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
    constexpr int LEVEL_TRACK = 1;
    CurrencyAdPopup::Open();
    level = Host()->Play("Fill", false, LEVEL_TRACK);
    level->timeScale = 0;
    level->trackTime = LevelOf(PlayersMaterials());
}

void MaterialAdPopup::FillJar(int amount) {
    constexpr float TIME_TO_FALL = 0.3f;
    constexpr float TIME_TO_FILL = 0.3f;
    engine::Tween::To(
        this, [this] { return level->trackTime; }, [this](float time) { level->trackTime = time; },
        LevelOf(PlayersMaterials() + amount), TIME_TO_FILL)
        .SetDelay(TIME_TO_FALL);
}

float MaterialAdPopup::LevelOf(int amount) const {
    return engine::Clamp01(static_cast<float>(amount) / static_cast<float>(materials)) * level->Length();
}

}  // namespace HubArea
