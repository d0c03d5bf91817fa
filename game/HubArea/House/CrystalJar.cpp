/*
 * Turns a share of a price into the jar's fill level and the skeleton's matching movement. The
 * first call of Show sets the level at once through Begin, and later ones let it glide while the
 * movement depends on whether the share fell, rose or reached 1.
 */
#include "game/HubArea/House/CrystalJar.h"

#include "engine/objects/Transform.h"

namespace HubArea::House {

void CrystalJar::Show(float newShare) {
    constexpr float TIME_TO_FILL = 0.8f;
    newShare = engine::Clamp01(newShare);
    if (!level.HasBegun()) {
        share = newShare;
        Begin();
        return;
    }
    // The new share has to be stored before Rest() is asked below, since Rest() chooses between
    // Hungry and Full by it.
    const float before = std::exchange(share, newShare);
    if (share == before) {
        return;
    }
    level.MoveTo(share, TIME_TO_FILL);
    if (share < before) {
        skeleton->Play(Rest(), true);
    } else if (share < 1) {
        skeleton->PlayOnce("Gulps", Rest());
    } else {
        skeleton->PlayAnew("Gulps", Rest());
    }
}

void CrystalJar::Begin() {
    constexpr float NEIGHBOURS_APART = 0.9f;  // seconds for each unit, so that they don't look out together
    constexpr float LEFT_END = -30;           // of the room
    level.Begin(*skeleton, share);
    const auto rest = skeleton->Play(Rest(), true);
    // At x = -20 this gives 10 * 0.9 = 9 seconds, and a movement of 4 seconds then starts at 1.
    rest->trackTime = std::fmod((GetTransform().Position().x - LEFT_END) * NEIGHBOURS_APART, rest->Length());
}

void CrystalJar::ShowRoom() {
    if (!skeleton->IsPlaying(dreams)) {
        skeleton->PlayOnce("ShowsRoom", Rest());
    }
}

bool CrystalJar::DreamOfClaw() {
    constexpr float TO_BE_SEEN = 2.2f;
    const bool isBusy =
        skeleton->IsPlaying(dreams) && skeleton->Animations().Current(0)->trackTime < TO_BE_SEEN;
    if (isBusy || !skeleton->PlayAnew(dreams, Rest())) {
        return false;
    }
    skeleton->Animations().Current(0)->Completed.Subscribe(this, [this] { WokeUp.Raise(); });
    return true;
}

}  // namespace HubArea::House
