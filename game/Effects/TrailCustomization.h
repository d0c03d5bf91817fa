#pragma once

#include "game/Effects/Trail.h"
#include "game/Sound/Clip.h"

namespace Effects {

/// The handle of a flying trail, with which its look, its target and the sound of its arrival are changed.
/// Once the trail has arrived, the setters do nothing.
class TrailCustomization : public engine::Tracked {
public:
    struct CompleteSound {
        Sound::Clip clip;
        Sound::MixerGroup group = Sound::MixerGroup::Master;
    };

    explicit TrailCustomization(Trail* trail) : trail(trail) {}

    /// When the trail has arrived: its number and the place that it flew to.
    engine::Event<void(int trail, engine::Vec3 target, TrailCustomization& handle)> Completed;

    bool IsCompleted() const { return !trail; }

    TrailCustomization& SetCustomSprite(engine::AssetRef<engine::Texture> sprite);
    /// It flies there from the next frame on.
    TrailCustomization& SetTarget(engine::RectTransform& element);
    TrailCustomization& SetScale(float scale);
    TrailCustomization& SetTrailLength(float seconds);
    TrailCustomization& ToggleGlow(bool isOn);
    /// Played at its arrival in place of the usual sound.
    TrailCustomization& SetCustomCompleteSound(Sound::Clip clip, Sound::MixerGroup group);

    bool HasCustomCompleteSound() const;
    const CompleteSound& GetCustomCompleteSound() const { return completeSound; }

    /// Tells everybody and lets go of the trail. The trail's arrival calls it.
    void Complete(int number, engine::Vec3 target);

private:
    engine::Ref<Trail> trail;
    CompleteSound completeSound;
};

using TrailHandle = std::shared_ptr<TrailCustomization>;

}  // namespace Effects
