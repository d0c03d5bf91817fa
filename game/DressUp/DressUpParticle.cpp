/*
 * Ties a particle effect to a bone of a skeleton and plays it with a random picture, in a ring
 * whose radius depends on the size asked for.
 */
#include "game/DressUp/DressUpParticle.h"

#include "game/Utils/CollectionExtensions.h"

namespace DressUp {

namespace {

float RadiusOf(ParticleSize size) {
    switch (size) {
        case ParticleSize::Big:
            return 1;
        case ParticleSize::Medium:
            return 0.6f;
        case ParticleSize::Small:
            // Small shares the return below the switch, which also gives every path a value.
            break;
    }
    return 0.3f;
}

}  // namespace

void DressUpParticle::SetBoneToFollow(engine::SkeletonPlayer& skeleton, const std::string& bone) {
    boneFollower->skeleton = skeleton;
    boneFollower->bone = bone;
    boneFollower->Follow();
}

void DressUpParticle::PlayParticle(ParticleSize size) {
    constexpr float SPARKLES_FURTHER_OUT = 0.2f;
    // Big gives radii of 1 and 1.2, Small 0.3 and 0.5. They are set before Play, so that the new
    // burst starts with them.
    dressUpParticleSystem->emitter.radius = RadiusOf(size);
    sparklesParticleSystem->emitter.radius = RadiusOf(size) + SPARKLES_FURTHER_OUT;
    dressUpParticleSystem->textures = {Utils::GetRandomItem(pictures)};
    dressUpParticleSystem->Play();
}

}  // namespace DressUp
