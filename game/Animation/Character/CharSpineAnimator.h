#pragma once

#include "game/Animation/Character/CharAnimations.h"
#include "game/Animation/Data/SpineAnimationsDataHolder.h"
#include "game/Animation/SpineAnimatorBase.h"
#include "game/Enums/EnumsFwd.h"

namespace Animation {

/// Pets do several things at once: each track lies over the ones before it.
enum class CharAnimationTracks { Movement, Emotion, Particles };
ENUM_NAMES(CharAnimationTracks, Movement, Emotion, Particles)

struct CharSpineAnimationData : SpineAnimationData<CharAnimations> {
    CharAnimationTracks track{};

    FIELDS(CharSpineAnimationData, SpineAnimationData<CharAnimations>, track)
};

class CharAnimationsDataHolder : public SpineAnimationsDataHolder<CharSpineAnimationData> {
public:
    FIELDS(CharAnimationsDataHolder, SpineAnimationsDataHolder<CharSpineAnimationData>)
};

/// Moves a pet, grown or baby, in every scene. The hub's pets have an heir of it, with clothes to change.
class CharSpineAnimator : public SpineSkeletonAnimatorBase<CharAnimationsDataHolder> {
public:
    Enums::PombitType pombitType{};

    /// Puts the pet to rest; what it plays goes on from there.
    void ResetSpine() { SpineRenderer().GetSkeleton().Reset(); }
    /// Shows within this call what it plays.
    void LateUpdateMesh() { SpineRenderer().UpdateNow(); }

    FIELDS(CharSpineAnimator, SpineSkeletonAnimatorBase<CharAnimationsDataHolder>, pombitType)
};

}  // namespace Animation
