/*
 * Passes changes on to a trail for as long as the handle holds one, and returns itself so that
 * calls can be chained. Changes to the look or target have to come after the trail is spawned,
 * because spawning resets them.
 */
#include "game/Effects/TrailCustomization.h"

namespace Effects {

TrailCustomization& TrailCustomization::SetCustomSprite(engine::AssetRef<engine::Texture> sprite) {
    if (trail) {
        trail->SetCustomSprite(std::move(sprite));
    }
    return *this;
}

TrailCustomization& TrailCustomization::SetTarget(engine::RectTransform& element) {
    if (trail) {
        trail->SetTarget(element);
    }
    return *this;
}

TrailCustomization& TrailCustomization::SetScale(float scale) {
    if (trail) {
        trail->SetScale(scale);
    }
    return *this;
}

TrailCustomization& TrailCustomization::SetTrailLength(float seconds) {
    if (trail) {
        trail->SetTrailLength(seconds);
    }
    return *this;
}

TrailCustomization& TrailCustomization::ToggleGlow(bool isOn) {
    if (trail) {
        trail->ToggleGlow(isOn);
    }
    return *this;
}

TrailCustomization& TrailCustomization::SetCustomCompleteSound(Sound::Clip clip, Sound::MixerGroup group) {
    completeSound = {std::move(clip), group};
    return *this;
}

bool TrailCustomization::HasCustomCompleteSound() const {
    // A group other than Master is enough, even without a clip.
    return completeSound.clip || completeSound.group != Sound::MixerGroup::Master;
}

void TrailCustomization::Complete(int number, engine::Vec3 target) {
    // Listeners come first, while the sound can still be read from the handle. They are dropped
    // afterwards, so each hears of one arrival only.
    Completed.Raise(number, target, *this);
    Completed.Clear();
    trail = nullptr;
    completeSound = {};
}

}  // namespace Effects
