#pragma once

#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/skeleton/SkeletonRenderer.h"
#include "game/Animation/Data/SpineAnimationsDataHolder.h"

namespace Animation {

/// Plays the animations of one object, which its owner names by members of the object's own enumeration. A
/// member without an animation is logged, changes nothing and gives no entry. Each sort of object has an
/// animator of its own, with its list of animations: SPINE_ANIMATOR declares both.
template <class DataHolder, class Renderer>
class SpineAnimatorBase : public engine::Component {
public:
    using Type = typename DataHolder::Type;

    Renderer& SpineRenderer() const { return *skeleton; }

    /// On the track that the animation's data name, or else on track 0.
    engine::TrackEntryPtr PlayAnimation(Type type, bool isLooping = false) {
        return PlayAnimationOnTrack(type, TrackOf(type), isLooping);
    }
    engine::TrackEntryPtr QueueAnimation(Type type, bool isLooping = false, float delay = 0) {
        return QueueAnimationOnTrack(type, TrackOf(type), isLooping, delay);
    }

    engine::TrackEntryPtr PlayAnimationOnTrack(Type type, int track, bool isLooping = false) {
        const auto animation = FindAnimation(type);
        return animation ? State().Set(track, animation, isLooping) : nullptr;
    }
    engine::TrackEntryPtr QueueAnimationOnTrack(Type type, int track, bool isLooping = false,
                                                float delay = 0) {
        const auto animation = FindAnimation(type);
        return animation ? State().Queue(track, animation, isLooping, delay) : nullptr;
    }

    /// None when the track is empty.
    engine::TrackEntryPtr CurrentTrack(int track) const { return State().Current(track); }
    bool IsAnimationPlayedOnTrack(Type type, int track = 0) const {
        const auto* data = animationsData->Find(type);
        if (!data) {
            LogMissingAnimationError(type);
        }
        return data && skeleton->IsPlaying(data->animation, track);
    }
    /// In seconds, once through; -1 for a member without an animation.
    float GetAnimationDuration(Type type) const {
        const auto animation = FindAnimation(type);
        return animation ? animation->Length() : -1;
    }

    /// Leads the track back to rest, now or after what it plays.
    void SetEmptyAnimation(int track, float mixDuration) { State().SetEmpty(track, mixDuration); }
    void AddEmptyAnimation(int track, float mixDuration) { State().QueueEmpty(track, mixDuration); }

    /// Ends what the track plays and leaves the pose as it is.
    void ClearTrack(int track) { State().Clear(track); }
    void ClearTrackAndResetPose(int track) {
        ClearTrack(track);
        skeleton->GetSkeleton().Reset();
    }
    void ResetAll() {
        State().ClearAll();
        skeleton->GetSkeleton().Reset();
    }

    FIELDS(SpineAnimatorBase, engine::Component, skeleton, animationsData)

private:
    engine::AnimationState& State() const { return skeleton->Animations(); }

    int TrackOf(Type type) const {
        if constexpr (requires(typename DataHolder::Data data) { data.track; }) {
            const auto* data = animationsData->Find(type);
            return data ? static_cast<int>(data->track) : 0;
        }
        return 0;
    }

    std::shared_ptr<const engine::Animation> FindAnimation(Type type) const {
        const auto* data = animationsData->Find(type);
        const auto animation = data ? skeleton->Data()->FindAnimation(data->animation) : nullptr;
        if (!animation) {
            LogMissingAnimationError(type);
        }
        return animation;
    }

    static void LogMissingAnimationError(Type type) {
        engine::LogError("{} animation was not found in Animations list", engine::NameOf(type));
    }

    engine::Ref<Renderer> skeleton;
    engine::AssetRef<DataHolder> animationsData;
};

/// For an object in the world, and for one in the interface.
template <class DataHolder>
using SpineSkeletonAnimatorBase = SpineAnimatorBase<DataHolder, engine::SkeletonRenderer>;
template <class DataHolder>
using SpineGraphicAnimatorBase = SpineAnimatorBase<DataHolder, engine::SkeletonGraphic>;

}  // namespace Animation

/// Declares the animator of one sort of object in the world and the list of its animations:
/// SPINE_ANIMATOR(SwingSpineAnimator, SwingAnimationsDataHolder, SwingAnimation).
#define SPINE_ANIMATOR(Animator, DataHolder, Animations)                                                    \
    class DataHolder                                                                                        \
        : public Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<Animations>> {          \
    public:                                                                                                 \
        FIELDS(DataHolder, Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<Animations>>) \
    };                                                                                                      \
    class Animator : public Animation::SpineSkeletonAnimatorBase<DataHolder> {                              \
    public:                                                                                                 \
        FIELDS(Animator, Animation::SpineSkeletonAnimatorBase<DataHolder>)                                  \
    };
