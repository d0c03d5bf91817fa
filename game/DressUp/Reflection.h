#pragma once

#include "engine/objects/Component.h"
#include "engine/skeleton/SkeletonRenderer.h"

namespace DressUp {

/// What the mirror shows. It does all that the pet does, until it has a better idea (ReflectionJoke). The
/// pet's controller tells it whom to follow and when the pet has something new on.
class Reflection : public engine::Component {
public:
    /// In the pet's own skin, so it always wears the same.
    void Follow(engine::SkeletonRenderer& newPet);

    void TryPlayJoke();
    /// The pet does something that is worth being seen twice.
    void EndJoke();

    FIELDS(Reflection, engine::Component, skeleton)

private:
    void Update() override;

    engine::Ref<engine::SkeletonRenderer> skeleton;

    engine::Ref<engine::SkeletonRenderer> pet;
    engine::TrackEntryPtr joke;  // until it is over
    float timeToJoke = 0;        // runs while the pet stands about
};

}  // namespace DressUp
