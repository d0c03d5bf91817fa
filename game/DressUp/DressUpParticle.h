#pragma once

#include "engine/effects/ParticleSystem.h"
#include "engine/skeleton/BoneFollower.h"

namespace DressUp {

enum class ParticleSize { Big, Medium, Small };
ENUM_NAMES(ParticleSize, Big, Medium, Small)

/// Stars, hearts or the like around a cloth that has just been put on.
class DressUpParticle : public engine::Component {
public:
    void SetBoneToFollow(engine::SkeletonPlayer& skeleton, const std::string& bone);
    void PlayParticle(ParticleSize size);

    FIELDS(DressUpParticle, engine::Component, boneFollower, dressUpParticleSystem, sparklesParticleSystem,
           pictures)

private:
    engine::Ref<engine::BoneFollower> boneFollower;
    engine::Ref<engine::ParticleSystem> dressUpParticleSystem;   // the stars
    engine::Ref<engine::ParticleSystem> sparklesParticleSystem;  // below them, a little further out
    std::vector<engine::AssetRef<engine::Texture>> pictures;     // one of them each time
};

}  // namespace DressUp
