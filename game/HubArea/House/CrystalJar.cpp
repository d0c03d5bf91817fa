#include "game/HubArea/House/CrystalJar.h"

#include "engine/objects/Transform.h"
#include "engine/tweens/Tween.h"

namespace HubArea::House {

void CrystalJar::Show(float newShare) {
    constexpr float TIME_TO_FILL = 0.8f;
    newShare = engine::Clamp01(newShare);
    if (!level) {
        share = newShare;
        Begin();
        return;
    }
    const float before = std::exchange(share, newShare);
    if (share == before) {
        return;
    }
    engine::Tween::To(
        this, [this] { return level->trackTime; }, [this](float time) { level->trackTime = time; },
        share * level->Length(), TIME_TO_FILL);
    if (share < before) {
        skeleton->Play(Rest(), true);
    } else if (share < 1) {
        skeleton->PlayOnce("Gulps", Rest());
    } else {
        skeleton->PlayAnew("Gulps", Rest());
    }
}

void CrystalJar::Begin() {
    constexpr int LEVEL_TRACK = 1;
    constexpr float NEIGHBOURS_APART = 0.9f;  // seconds for each unit, so that they don't look out together
    constexpr float LEFT_END = -30;           // of the room
    level = skeleton->Play("Fill", false, LEVEL_TRACK);
    level->timeScale = 0;
    level->trackTime = share * level->Length();
    const auto rest = skeleton->Play(Rest(), true);
    rest->trackTime = std::fmod((GetTransform().Position().x - LEFT_END) * NEIGHBOURS_APART, rest->Length());
}

void CrystalJar::ShowRoom() {
    skeleton->PlayOnce("ShowsRoom", Rest());
}

}  // namespace HubArea::House
