#pragma once

#include <deque>

#include "game/Effects/EffectsManager.h"

namespace Effects {

/// The effects of a hub area. It also knows which trails are free: one comes back when it has arrived.
class HubAreaEffectManager : public EffectsManager {
public:
    void Init(engine::Camera& sceneCamera, engine::RectTransform* persistentTrailTarget) override;

    /// The number of a free trail; nothing when all are flying. Who gets nothing does at once what the
    /// arrival would have done.
    std::optional<int> TryGetAvailableTrail();
    /// The same for energy, which flies to the battery; nothing while the battery is out of sight.
    std::optional<int> TryGetEnergyTrail();
    int AvailableTrailsCount() const { return static_cast<int>(availableTrailIndexes.size()); }
    bool IsAllTrailsAvailable() const { return AvailableTrailsCount() == MaxTrailsCount(); }

    engine::Callback<bool()> isBatteryHidden;  // or covered by something
    engine::Event<void()> EnergyArrived;       // a trail of energy has come to its end

    FIELDS(HubAreaEffectManager, EffectsManager)

protected:
    engine::Quaternion EffectRotation() const override;
    void OnTrailSequenceComplete(int trail, engine::Vec3 target) override;

private:
    std::deque<int> availableTrailIndexes;  // the one that has been free for longest comes first
    std::vector<int> energyTrails;          // those that fly with energy
};

}  // namespace Effects
