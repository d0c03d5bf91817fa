/*
 * Looks up what a pet does, and where particles shine, by the category of a cloth. Both public
 * lookups go through Find, which takes the first entry of a category.
 */
#include "game/DressUp/CharacterDressUpReactAnimationsData.h"

#include "game/Utils/CollectionExtensions.h"

namespace DressUp {

const ReactAnimations* CharacterDressUpReactAnimationsData::Find(ClothCategory category) const {
    const auto found = std::ranges::find(reactAnimations, category, &ReactAnimations::clothCategory);
    // Points into reactAnimations itself, so it holds only as long as that list is not changed.
    return found == reactAnimations.end() ? nullptr : &*found;
}

Animation::CharAnimations CharacterDressUpReactAnimationsData::PickReaction(ClothCategory category) const {
    const ReactAnimations* reactions = Find(category);
    // A missing entry and one with an empty list both end in Idle, so GetRandomItem gets at least
    // one animation to pick from.
    return reactions && !reactions->animations.empty() ? Utils::GetRandomItem(reactions->animations)
                                                       : Animation::CharAnimations::Idle;
}

const BoneToFollow* CharacterDressUpReactAnimationsData::FindParticle(ClothCategory category,
                                                                      ParticleDirection direction) const {
    const ReactAnimations* reactions = Find(category);
    if (!reactions) {
        return nullptr;
    }
    const auto found = std::ranges::find(reactions->particles, direction, &BoneToFollow::direction);
    return found == reactions->particles.end() ? nullptr : &*found;
}

}  // namespace DressUp
