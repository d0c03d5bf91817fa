#pragma once

#include "game/Effects/DelayedEffects.h"
#include "game/Effects/FXEntryData.h"
#include "game/Effects/TrailsSpawner.h"
#include "game/Sound/Data/EffectSound.h"

namespace Effects {

/// Plays the particle effects and the trails of a scene. The scene's manager calls Init once, before anything
/// else, and UpdateManually in every frame.
class EffectsManager : public engine::Component {
public:
    /// Trails fly to the target when no other place is named; it may be none.
    virtual void Init(engine::Camera& sceneCamera, engine::RectTransform* persistentTrailTarget);
    void UpdateManually();

    /// None, with a line in the log, when nothing is known for the type. An effect goes back to its pool when
    /// its last particle is gone; one that loops must be stopped. Until then its bursts may be changed.
    engine::ParticleSystem* PlayEffect(EffectType type, engine::Vec3 position);
    /// It moves along with the camera.
    engine::ParticleSystem* PlayEffectOnCamera(EffectType type, engine::Vec3 offset);
    /// After a delay that counts a tenth for each frame. It is left out when the predicate then says no.
    void PlayDelayedEffect(EffectType type, float delay, engine::Transform& target,
                           VisibilityPredicate isVisible = {});
    void PlayDelayedEffect(EffectType type, float delay, engine::Vec3 position,
                           VisibilityPredicate isVisible = {});

    int MaxTrailsCount() const { return trailsSpawner->TotalCount(); }

    /// To the persistent target. With a checked viewport, one that would start out of view counts as arrived
    /// at once.
    void SpawnTrail(TrailFlight flight, bool isViewportChecked = false);
    void SpawnTrail(TrailFlight flight, engine::Vec3 target);
    /// The caller may change how it looks and where it goes.
    TrailHandle SpawnCustomTrail(int trail, engine::Vec3 start, float duration);
    TrailHandle SpawnCustomTrail(int trail, const engine::RectTransform& start, engine::Vec3 target,
                                 float duration);
    /// After a delay like that of the effects. When the predicate then says no, it counts as arrived.
    void SpawnDelayedTrail(int trail, float scale, float delay, engine::Transform& start,
                           VisibilityPredicate isVisible = {});
    void SpawnDelayedTrail(int trail, float scale, float delay, engine::Vec3 start,
                           VisibilityPredicate isVisible = {});

    const engine::AssetRef<Sound::EffectSoundsPackData>& SoundsPack() const { return soundsPack; }

    FIELDS(EffectsManager, engine::Component, trailsSpawner, entries, soundsPack)

protected:
    /// How the effects are turned, so that they face the camera.
    virtual engine::Quaternion EffectRotation() const { return engine::NO_ROTATION; }
    /// After every arrival.
    virtual void OnTrailSequenceComplete(int, engine::Vec3) {}

private:
    struct ActiveEffect {
        engine::Ref<engine::ParticleSystem> effect;
        EffectType type;
    };

    engine::ParticleSystem* TakeEffect(EffectType type);
    void Play(engine::ParticleSystem& effect, EffectType type);
    void Recycle(ActiveEffect& active);
    void PlayDueEffects();
    void SpawnDueTrails();

    /// Adds what the manager itself does at an arrival.
    void PrepareTrail(TrailFlight& flight);
    TrailHandle PrepareCustomTrail(TrailFlight& flight);
    void OnTrailArrived(int trail, engine::Vec3 target);
    void OnCustomTrailArrived(int trail, engine::Vec3 target, TrailCustomization& handle);

    engine::Ref<TrailsSpawner> trailsSpawner;
    std::vector<engine::AssetRef<FXEntryData>> entries;  // one for each type
    engine::AssetRef<Sound::EffectSoundsPackData> soundsPack;

    engine::Ref<engine::Camera> camera;
    engine::OrderedMap<EffectType, engine::AssetRef<engine::Template>> effectTemplates;
    engine::OrderedMap<EffectType, std::vector<engine::ParticleSystem*>> effectPools;
    engine::OrderedMap<EffectType, std::vector<engine::Burst>> designedBursts;
    std::vector<ActiveEffect> activeEffects;
    std::vector<DelayedEffectData> queuedEffects;
    std::vector<DelayedTrailData> queuedTrailEffects;
    double nextArrivalSound = 0;  // when the next trail may be heard
};

}  // namespace Effects
