/*
 * Finds trails by number and sends them off, with the arrival callback wrapped on the way.
 * Customize swaps that callback for a handle, so it has to run before CreateTrail is given the
 * flight. Init must come before flights to the persistent target, which need its camera.
 */
#include "game/Effects/TrailsSpawner.h"

#include "engine/base/Log.h"

namespace Effects {

namespace {

bool IsInView(engine::Vec3 place, const engine::Camera& camera) {
    const engine::Vec3 point = camera.WorldToViewport(place);
    // The view spans 0 to 1 on both axes, edges included; a start at x 1.2 is outside.
    return point.x >= 0 && point.x <= 1 && point.y >= 0 && point.y <= 1;
}

}  // namespace

void TrailsSpawner::Init(const engine::Camera& camera, engine::RectTransform* newPersistentTarget) {
    gameCamera = camera;
    persistentTarget = newPersistentTarget;
}

void TrailsSpawner::CreateTrail(const TrailFlight& flight, engine::Vec3 target) {
    if (Trail* trail = FindTrail(flight.trail)) {
        trail->Spawn(WithImpact(flight), target);
    }
}

void TrailsSpawner::CreateTrail(const TrailFlight& flight, bool isViewportChecked) {
    Trail* trail = FindTrail(flight.trail);
    if (!trail) {
        return;
    }
    if (isViewportChecked && !IsInView(flight.start, *gameCamera)) {
        // Tells the caller's own callback, not the wrapped one, so no impact particles play for a
        // trail that never flew.
        return flight.whenArrived(flight.trail, PlaceBehind(*persistentTarget));
    }
    trail->Spawn(WithImpact(flight), *persistentTarget, *gameCamera);
}

TrailFlight TrailsSpawner::WithImpact(TrailFlight flight) {
    // The caller's callback is copied into the new one before it is replaced, and is told before
    // the particles play.
    flight.whenArrived = {this, [this, tell = flight.whenArrived](int trail, engine::Vec3 target) {
                              tell(trail, target);
                              PlayImpactParticles(target);
                          }};
    return flight;
}

TrailHandle TrailsSpawner::Customize(TrailFlight& flight) const {
    const auto handle = std::make_shared<TrailCustomization>(FindTrail(flight.trail));
    // Replaces a callback already in the flight. The new one shares ownership of the handle, which
    // therefore lives until the arrival even if the caller drops it. For an unknown number the
    // handle holds no trail and counts as completed from the start.
    flight.whenArrived = {handle.get(),
                          [handle](int trail, engine::Vec3 target) { handle->Complete(trail, target); }};
    return handle;
}

engine::Vec3 TrailsSpawner::PlaceBehind(const engine::RectTransform& element) const {
    return Trail::GetTargetWorldPosition(element, *gameCamera);
}

Trail* TrailsSpawner::FindTrail(int number) const {
    if (number >= 0 && number < TotalCount()) {
        return trails[static_cast<size_t>(number)].Get();
    }
    engine::LogError("Failed to spawn trail with {} index. Index was out of cached trails list bounds ({})!",
                     number, TotalCount());
    return nullptr;
}

void TrailsSpawner::PlayImpactParticles(engine::Vec3 position) {
    impactFX->Owner().SetActive(true);
    // One particle system serves all trails, so it is moved to each arrival before it plays.
    impactFX->GetTransform().SetPosition(position);
    impactFX->Play();
}

}  // namespace Effects
