#pragma once

#include "engine/skeleton/SkeletonRenderer.h"
#include "game/HubArea/House/JarLevel.h"

namespace HubArea::House {

/// Shows without a word how much of a price the player has: the crystals fill a jar, which looks forward to
/// each of them. Whoever has the price tells it when either may have changed.
class CrystalJar : public engine::Component {
public:
    /// A share of 1 fills it.
    void Show(float newShare);
    /// Too few: it lifts its lid, so that the player sees for himself.
    void ShowRoom();
    /// Too few, and nobody sells any: it dreams of the claw that brings some, in another way each time. False
    /// while the best of the last dream is still to come.
    bool DreamOfClaw();
    engine::Event<void()> WokeUp;  // from a dream that nothing has cut off

    FIELDS(CrystalJar, engine::Component, skeleton, dreams)

private:
    void Begin();
    const char* Rest() const { return share < 1 ? "Hungry" : "Full"; }

    engine::Ref<engine::SkeletonRenderer> skeleton;
    std::string dreams = "DreamsOfClaw";  // the movement

    float share = 0;
    JarLevel level;
};

}  // namespace HubArea::House
