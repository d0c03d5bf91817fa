/*
 * Keeps the button's picture and the animated sign on it in step with the saved energy. Init has
 * to run first, as it takes the active picture from the Image. Later changes pass through
 * UpdateState, which works out isActivated from the lock and the energy, swaps the picture and
 * lets UpdateSign choose the sign's loop. Short gestures go through PlayAbove on a track of their
 * own, over that loop.
 */
#include "game/HubArea/UI/ClawButton.h"

#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Sound/HearMovement.h"

namespace HubArea {

namespace {

constexpr int GESTURE_TRACK = 1;

}  // namespace

void ClawButton::Init() {
    auto& image = *Get<engine::Image>();
    // The Image starts out with the active picture, which is kept here while the inactive one
    // takes its place. A second call while the inactive picture is showing would store that one as
    // active.
    activeButtonSprite = std::exchange(image.sprite, inactiveButtonSprite);
    isLocked = true;
    isActivated = false;
}

bool ClawButton::HasRequiredEnergyAmount() const {
    return !isLocked && SavedData::SavedDataManager::Instance().HubData().energy.HasRegularEnergy();
}

void ClawButton::UpdateState() {
    isActivated = HasRequiredEnergyAmount();
    Get<engine::Image>()->sprite = isActivated ? activeButtonSprite : inactiveButtonSprite;
    UpdateSign();
}

void ClawButton::UpdateSign() {
    const SavedData::AreaEnergy& energy = SavedData::SavedDataManager::Instance().HubData().energy;
    const int turns = energy.AccumulatedEnergy();
    const char* movement = "Still";  // while it is locked, and while the whole button calls
    // With the default limits, two turns beckon and a single one stays "Still". Without a turn, an
    // energy of 0.5 gives "Sleep" and 1 gives "Peep".
    if (isActivated && !IsTweening() && turns >= turnsToBeckon) {
        movement = "Beckon";
    } else if (turns == 0) {
        movement = energy.Energy() < energyToStir ? "Sleep" : "Peep";
    }
    if (!sign->IsPlaying(movement)) {
        // IsAsleep looks at the loop that is playing, so it has to be asked before Play replaces
        // it.
        if (isActivated && IsAsleep()) {
            PlayAbove("WakeUp");
        }
        sign->Play(movement, true);
    }
}

void ClawButton::Catch() {
    const auto isPlaying = [this](const char* gesture) { return sign->IsPlaying(gesture, GESTURE_TRACK); };
    // These three gestures are not cut short. A "Catch" that is still playing is not among them,
    // so it starts over.
    if (std::ranges::none_of(std::array{"WakeUp", "Stirred", "HasCrystal"}, isPlaying)) {
        PlayAbove("Catch");
    }
}

void ClawButton::Cheer() {
    if (isActivated && !sign->IsPlaying("WakeUp", GESTURE_TRACK)) {
        PlayAbove("WakeUp");
    }
}

void ClawButton::Stir() {
    if (!IsAsleep() || sign->IsPlaying("Stirred", GESTURE_TRACK)) {
        return;
    }
    if (const engine::TrackEntryPtr act = PlayAbove("Stirred")) {
        Sound::HearMovement<Sound::HubUISound>(act, this, soundsPack);
    }
}

engine::TrackEntryPtr ClawButton::PlayAbove(std::string_view gesture) {
    constexpr float MIX_DURATION = 0.15f;
    engine::TrackEntryPtr playing = sign->Play(gesture, false, GESTURE_TRACK);
    // Blends the gesture out when it has ended, which gives the pose back to the loop below.
    sign->Animations().QueueEmpty(GESTURE_TRACK, MIX_DURATION);
    return playing;
}

void ClawButton::Unlock(bool isEnergyFull) {
    isLocked = false;
    TryPlayHint(isEnergyFull);
}

void ClawButton::TryPlayHint(bool isEnergyFull) {
    // Comes first because it refreshes isActivated, which the condition reads.
    UpdateState();
    if (isEnergyFull && isActivated) {
        StartHintAnimation();
    }
}

void ClawButton::StartHintAnimation() {
    constexpr float TIME = 0.9f;
    constexpr engine::Color COLOR{1, 1, 0.85f, 1};
    if (IsTweening()) {
        return;
    }
    auto& image = *Get<engine::Image>();
    image.KillTweens();
    image.TweenColor(COLOR, TIME)
        .SetEase(engine::Ease::InOutSine)
        .SetDelay(TIME)
        .SetLoops(-1, engine::Loop::Yoyo);
    PlayPulsateAnimation(0, TIME, true);
    // UpdateState chose the sign before the pulsating began. Asked again now, it stops beckoning.
    UpdateSign();
}

void ClawButton::StopHint() {
    auto& image = *Get<engine::Image>();
    StopPulsateAnimation();
    image.KillTweens();
    // A killed tween leaves the colour wherever it was, so it is set back by hand.
    image.color = engine::WHITE;
}

void ClawButton::Disable(bool isEnergyFull) {
    isLocked = true;
    if (isEnergyFull) {
        StopHint();
    }
    UpdateState();
}

}  // namespace HubArea
