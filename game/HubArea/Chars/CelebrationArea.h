#pragma once

#include "engine/tweens/Tween.h"
#include "game/HubArea/Chars/Spot.h"

namespace HubArea {

enum class CelebrationType { ClawReward = 0, Party = 1 };
ENUM_NAMES(CelebrationType, ClawReward, Party)

/// Where a spot lies: so far along the ring from the one before, and so far off the ring.
struct SpotPositionOffset {
    engine::Vec3 position{0};
    float angle = 0;  // in degrees, on from the spot before

    FIELDS(SpotPositionOffset, engine::NoBase, position, angle)
};

/// A place in the hub where pets gather in a ring to celebrate. The sequence that shows something there
/// builds the spots once; who stands on them is the matter of the CelebrationHandler.
class CelebrationArea : public engine::Component {
public:
    void InitCelebrationSpots();

    CelebrationType Type() const { return type; }
    bool IsCustomSkinApplied() const { return applyCustomSkins; }
    float DetectionRadius() const { return detectionRadius; }

    std::vector<Spot>& Spots() { return predefinedSpots; }
    std::vector<Spot*> GetFreeCelebrationSpots();

    /// The one for the star of a party, above all others.
    Spot* CustomSpot() { return customSpot ? &*customSpot : nullptr; }
    void SetCustomSpot(engine::Transform& place) { customSpot.emplace(place); }

    /// How long the pets go on after the end.
    float StateResetDelay() const { return stateResetDelay; }
    void SetResetDelay(float seconds) { stateResetDelay = seconds; }
    engine::Tween pendingReset;  // runs from the end until they are let go

    FIELDS(CelebrationArea, engine::Component, type, applyCustomSkins, detectionRadius, offset, spotRadiusX,
           spotRadiusY, positionOffsets, stateResetDelay)

private:
    CelebrationType type{};
    bool applyCustomSkins = false;  // whether the pets dress up for it
    float detectionRadius = 0;      // pets within it take part
    engine::Vec2 offset{0};         // of the ring's middle, along x and z
    float spotRadiusX = 0;
    float spotRadiusY = 0;
    std::vector<SpotPositionOffset> positionOffsets;  // one for each spot
    float stateResetDelay = 0;

    std::vector<Spot> predefinedSpots;
    std::optional<Spot> customSpot;
};

}  // namespace HubArea
