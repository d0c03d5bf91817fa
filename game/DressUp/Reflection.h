#pragma once

#include "engine/objects/Component.h"
#include "engine/skeleton/SkeletonRenderer.h"

namespace DressUp {

/// What the mirror shows. It does all that the pet does, or a part of its own in what the two play together.
/// The pet's controller tells it whom to follow, and its cues.
class Reflection : public engine::Component {
public:
    /// In the pet's own skin, so it always wears the same.
    void Follow(engine::SkeletonRenderer& newPet);

    /// A movement of its own, to the end.
    engine::TrackEntryPtr PlayPart(std::string_view movement);
    /// The pet does something that is worth being seen twice.
    void EndPart();
    /// It comes out of the mirror and does so beside the pet.
    void StepOut();

    FIELDS(Reflection, engine::Component, skeleton)

private:
    void Update() override;

    engine::Ref<engine::SkeletonRenderer> skeleton;

    engine::Ref<engine::SkeletonRenderer> pet;
    engine::TrackEntryPtr part;  // until it is over
};

}  // namespace DressUp
