#pragma once

#include "engine/effects/ParticleSystem.h"
#include "game/Effects/TrailCustomization.h"

namespace Effects {

/// Owns the numbered trails of a scene. The effects manager lets them fly.
class TrailsSpawner : public engine::Component {
public:
    /// The element that trails fly to when no other is named; may be none.
    void Init(const engine::Camera& camera, engine::RectTransform* newPersistentTarget);

    int TotalCount() const { return static_cast<int>(trails.size()); }

    void CreateTrail(const TrailFlight& flight, engine::Vec3 target);
    /// To the persistent target. When the start has to be in view and is not, the trail counts as arrived
    /// within this call.
    void CreateTrail(const TrailFlight& flight, bool isViewportChecked);

    /// A handle to the trail's next flight, which will tell it of the arrival.
    TrailHandle Customize(TrailFlight& flight) const;

    /// The place in the world that is seen behind an interface element.
    engine::Vec3 PlaceBehind(const engine::RectTransform& element) const;

    FIELDS(TrailsSpawner, engine::Component, trails, impactFX)

private:
    /// None, with a line in the log, for a number that no trail has.
    Trail* FindTrail(int number) const;
    TrailFlight WithImpact(TrailFlight flight);
    void PlayImpactParticles(engine::Vec3 position);

    std::vector<engine::Ref<Trail>> trails;
    engine::Ref<engine::ParticleSystem> impactFX;  // plays wherever one arrives
    engine::Ref<const engine::Camera> gameCamera;
    engine::Ref<engine::RectTransform> persistentTarget;
};

}  // namespace Effects
