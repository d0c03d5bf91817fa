#pragma once

#include "game/Animation/Character/CharAnimations.h"
#include "game/DressUp/DressUpParticle.h"
#include "game/SkinManagement/DressUp/ClothCategoryRelationsData.h"

namespace DressUp {

using SkinManagement::ClothCategory;

/// The side of the pet on which a cloth is noticed.
enum class ParticleDirection { Left, Right, Front };
ENUM_NAMES(ParticleDirection, Left, Right, Front)

/// Where stars shine, and how far around.
struct BoneToFollow {
    std::string bone;
    ParticleDirection direction{};
    ParticleSize particleSize = ParticleSize::Small;

    FIELDS(BoneToFollow, engine::NoBase, bone, direction, particleSize)
};

/// What a pet does when it has been given something of one sort.
struct ReactAnimations {
    ClothCategory clothCategory{};
    std::vector<Animation::CharAnimations> animations;
    std::vector<BoneToFollow> particles;

    FIELDS(ReactAnimations, engine::NoBase, clothCategory, animations, particles)
};

/// How pets of one form like their new clothes.
class CharacterDressUpReactAnimationsData : public engine::DataAsset {
public:
    /// One of them by chance; Idle for a sort without any.
    Animation::CharAnimations PickReaction(ClothCategory category) const;
    /// None when nothing shines on this side.
    const BoneToFollow* FindParticle(ClothCategory category, ParticleDirection direction) const;

    FIELDS(CharacterDressUpReactAnimationsData, engine::DataAsset, reactAnimations)

private:
    const ReactAnimations* Find(ClothCategory category) const;

    std::vector<ReactAnimations> reactAnimations;
};

}  // namespace DressUp
