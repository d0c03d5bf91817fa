#pragma once

#include "engine/objects/Transform.h"
#include "engine/skeleton/SkeletonRenderer.h"
#include "game/Sound/Data/CharacterSounds.h"

namespace ClawMinigame {

/// Somebody who lives deep in the heap: a snorkel or a fin travels through the prizes, and where it stops,
/// its owner comes up for a moment. The items manager sends it and drives it.
class HeapDiver : public engine::Component {
public:
    /// From a place on the heap to another one of the x axis.
    void Swim(engine::Vec2 from, float to);
    /// With the height of the heap at its place.
    void UpdateManually(float surface);
    /// A claw comes, or a finger.
    void GoUnder();

    bool IsOut() const { return Owner().IsSwitchedOn(); }
    bool IsSwimming() const { return IsOut() && !act; }
    engine::Vec2 Position() const { return engine::Vec2(GetTransform().Position()); }

    FIELDS(HeapDiver, engine::Component, seen, skeleton, soundsPack)

private:
    std::vector<std::string> seen;  // while it swims: they take turns, and begin the names of its movements
    engine::Ref<engine::SkeletonRenderer> skeleton;
    engine::AssetRef<Sound::CharacterSoundsPackData> soundsPack;

    float goal = 0;
    engine::TrackEntryPtr act;  // what it does after its way
};

}  // namespace ClawMinigame
