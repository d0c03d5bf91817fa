/*
 * Plays pooled particle effects and sends out trails, at once or after a delay. Init supplies the
 * camera and templates and has to come first; after that UpdateManually drives everything, taking
 * back stopped effects and starting what is due. Effects move between a pool and the active list,
 * while trails are flown by the spawner and report back on arrival, which leads to a sound and to
 * OnTrailSequenceComplete.
 */
#include "game/Effects/EffectsManager.h"

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "game/Sound/Sounds.h"

namespace Effects {

namespace {

constexpr float TRAIL_START_SOUND_COOLDOWN = 0.05f;  // those of a whole shower would add up to a bang
constexpr float TRAIL_END_SOUND_COOLDOWN = 0.1f;

// Takes out all whose turn has come, in order. Playing them may bring new ones.
template <class Entry>
std::vector<Entry> TakeDue(std::vector<Entry>& queue) {
    std::vector<Entry> due;
    // Asking an entry also counts it down, so it is asked exactly once per update. A delay of 0.25
    // goes to 0.15, 0.05 and -0.05, and the entry is taken out at the fourth call.
    std::erase_if(queue, [&](Entry& each) {
        const bool isDue = each.IsAbleToPlay();
        if (isDue) {
            due.push_back(each);
        }
        return isDue;
    });
    return due;
}

}  // namespace

void EffectsManager::Init(engine::Camera& sceneCamera, engine::RectTransform* persistentTrailTarget) {
    camera = sceneCamera;
    trailsSpawner->Init(sceneCamera, persistentTrailTarget);
    for (const auto& entry : entries) {
        effectTemplates.Set(entry->Type(), entry->EffectTemplate());
    }
}

// Stopped effects return to their pools first, so that those due now can use them again. Entries
// without an effect, whether recycled just now or gone otherwise, are dropped in between.
void EffectsManager::UpdateManually() {
    for (ActiveEffect& each : activeEffects) {
        if (each.effect && each.effect->HasStopped()) {
            Recycle(each);
        }
    }
    std::erase_if(activeEffects, [](const ActiveEffect& each) { return !each.effect; });
    PlayDueEffects();
    SpawnDueTrails();
}

// Null if the type has no template. Otherwise the effect is on loan: once it has stopped, an
// update takes it back, and a later call may hand it out again.
engine::ParticleSystem* EffectsManager::PlayEffect(EffectType type, engine::Vec3 position) {
    engine::ParticleSystem* effect = TakeEffect(type);
    if (effect) {
        effect->GetTransform().SetPosition(position);
        Play(*effect, type);
    }
    return effect;
}

engine::ParticleSystem* EffectsManager::PlayEffectOnCamera(EffectType type, engine::Vec3 offset) {
    engine::ParticleSystem* effect = TakeEffect(type);
    if (effect) {
        // Particles and object are both tied to the camera, so the effect keeps its place in the
        // picture. Recycle undoes both.
        effect->SetSpace(&camera->GetTransform());
        effect->Owner().SetParent(&camera->Owner());
        effect->GetTransform().SetLocalPosition(offset);
        Play(*effect, type);
    }
    return effect;
}

engine::ParticleSystem* EffectsManager::TakeEffect(EffectType type) {
    std::vector<engine::ParticleSystem*>& pool = effectPools[type];
    if (!pool.empty()) {
        engine::ParticleSystem* effect = pool.back();
        pool.pop_back();
        effect->Owner().SetActive(true);
        return effect;
    }
    const engine::AssetRef<engine::Template> source = effectTemplates.Get(type);
    if (!source) {
        engine::LogError("No template was found for the effect {}", engine::NameOf(type));
        return nullptr;
    }
    auto& effect = source->Copy<engine::ParticleSystem>(&Owner());
    effect.GetTransform().SetRotation(EffectRotation());
    // Taken from the fresh copy before a caller can change the bursts, since Recycle restores them
    // from here.
    designedBursts.Set(type, effect.bursts);
    return &effect;
}

void EffectsManager::Play(engine::ParticleSystem& effect, EffectType type) {
    effect.Play();
    activeEffects.push_back({effect, type});
}

// One that was changed, was on the camera or was taken along by whoever plays it, comes back as if nothing
// had happened.
void EffectsManager::Recycle(ActiveEffect& active) {
    engine::ParticleSystem& effect = *active.effect;
    effect.Owner().SetActive(false);
    effect.SetSpace(nullptr);
    effect.bursts = designedBursts[active.type];
    if (effect.Owner().Parent() != &Owner()) {
        effect.Owner().SetParent(&Owner());
        effect.GetTransform().SetRotation(EffectRotation());
    }
    effectPools[active.type].push_back(&effect);
    // Marks the entry for removal; UpdateManually erases it after its loop, not during it.
    active.effect = nullptr;
}

void EffectsManager::PlayDelayedEffect(EffectType type, float delay, engine::Transform& target,
                                       VisibilityPredicate isVisible) {
    queuedEffects.emplace_back(type, delay, target, std::move(isVisible));
}

void EffectsManager::PlayDelayedEffect(EffectType type, float delay, engine::Vec3 position,
                                       VisibilityPredicate isVisible) {
    queuedEffects.emplace_back(type, delay, position, std::move(isVisible));
}

void EffectsManager::PlayDueEffects() {
    for (const DelayedEffectData& each : TakeDue(queuedEffects)) {
        // Visibility is asked for when the turn comes, not when the effect is queued. A hidden
        // effect is dropped, not put off.
        if (each.IsEffectVisible()) {
            PlayEffect(each.type, each.Position());
        }
    }
}

void EffectsManager::SpawnDueTrails() {
    for (const DelayedTrailData& each : TakeDue(queuedTrailEffects)) {
        if (each.IsEffectVisible()) {
            SpawnTrail({.trail = each.index, .scale = each.scale, .start = each.Position()}, true);
        } else {
            // An unseen trail does not fly but counts as arrived at its start, so the end of its
            // sequence is still reported.
            OnTrailArrived(each.index, each.Position());
        }
    }
}

void EffectsManager::SpawnTrail(TrailFlight flight, bool isViewportChecked) {
    PrepareTrail(flight);
    trailsSpawner->CreateTrail(flight, isViewportChecked);
}

void EffectsManager::SpawnTrail(TrailFlight flight, engine::Vec3 target) {
    PrepareTrail(flight);
    trailsSpawner->CreateTrail(flight, target);
}

// Wraps the caller's whenArrived, which is told first; the sound and OnTrailSequenceComplete
// follow. This has to be done before the flight is given to the spawner.
void EffectsManager::PrepareTrail(TrailFlight& flight) {
    PlayLimitedSound(Sound::EffectSound::XpFly, soundsPack, TRAIL_START_SOUND_COOLDOWN);
    flight.whenArrived = {this, [this, tell = flight.whenArrived](int trail, engine::Vec3 target) {
                              tell(trail, target);
                              OnTrailArrived(trail, target);
                          }};
}

TrailHandle EffectsManager::SpawnCustomTrail(int trail, engine::Vec3 start, float duration) {
    TrailFlight flight{.trail = trail, .start = start, .duration = duration};
    TrailHandle handle = PrepareCustomTrail(flight);
    trailsSpawner->CreateTrail(flight, false);
    return handle;
}

TrailHandle EffectsManager::SpawnCustomTrail(int trail, const engine::RectTransform& start,
                                             engine::Vec3 target, float duration) {
    TrailFlight flight{.trail = trail, .start = trailsSpawner->PlaceBehind(start), .duration = duration};
    TrailHandle handle = PrepareCustomTrail(flight);
    trailsSpawner->CreateTrail(flight, target);
    return handle;
}

// Arrival is heard through the handle's Completed here, whereas PrepareTrail wraps whenArrived.
TrailHandle EffectsManager::PrepareCustomTrail(TrailFlight& flight) {
    PlayLimitedSound(Sound::EffectSound::XpFly, soundsPack, TRAIL_START_SOUND_COOLDOWN);
    TrailHandle handle = trailsSpawner->Customize(flight);
    handle->Completed.Subscribe(this, &EffectsManager::OnCustomTrailArrived);
    return handle;
}

void EffectsManager::SpawnDelayedTrail(int trail, float scale, float delay, engine::Transform& start,
                                       VisibilityPredicate isVisible) {
    queuedTrailEffects.emplace_back(trail, scale, delay, start, std::move(isVisible));
}

void EffectsManager::SpawnDelayedTrail(int trail, float scale, float delay, engine::Vec3 start,
                                       VisibilityPredicate isVisible) {
    queuedTrailEffects.emplace_back(trail, scale, delay, start, std::move(isVisible));
}

void EffectsManager::OnTrailArrived(int trail, engine::Vec3 target) {
    // A sound at 10.00 blocks the next until 10.10, so an arrival at 10.05 is silent but still
    // reported below.
    if (engine::Time::Now() >= nextArrivalSound) {  // the sound manager would let each of its clips play
        nextArrivalSound = engine::Time::Now() + TRAIL_END_SOUND_COOLDOWN;
        PlaySound(Sound::EffectSound::XpCollect, soundsPack);
    }
    OnTrailSequenceComplete(trail, target);
}

// Without a sound of its own the trail is treated like any other. Otherwise the sound manager
// limits its clip and nextArrivalSound is left alone. If there is no sound manager, only the sound
// is left out.
void EffectsManager::OnCustomTrailArrived(int trail, engine::Vec3 target, TrailCustomization& handle) {
    if (!handle.HasCustomCompleteSound()) {
        return OnTrailArrived(trail, target);
    }
    if (Sound::SoundManager::HasInstance()) {
        const auto& [clip, group] = handle.GetCustomCompleteSound();
        Sound::SoundManager::Instance().PlayLimitedSound(clip, TRAIL_END_SOUND_COOLDOWN, group);
    }
    OnTrailSequenceComplete(trail, target);
}

}  // namespace Effects
