#pragma once

#include <memory>
#include <optional>
#include <span>
#include <string>

#include "engine/draw/DrawList.h"
#include "engine/skeleton/AnimationState.h"

namespace engine {

class Transform;

/// What a skeleton in the world (SkeletonRenderer) and one in the interface (SkeletonGraphic) have in common:
/// it wears a skin and plays animations. All of it also works before the object was ever active.
/// Skeletons::Update moves it on.
class SkeletonPlayer {
public:
    Color fill = CLEAR;  // covers the picture, as far as its alpha says

    virtual ~SkeletonPlayer() = default;

    /// Both throw when there are no data.
    Skeleton& GetSkeleton();
    AnimationState& Animations();

    const AssetRef<SkeletonData>& Data() const { return data; }
    /// Begins anew with other data, at rest and in the default skin.
    void SetData(AssetRef<SkeletonData> newData);

    /// Plays an animation by its name. An unknown one is logged, changes nothing and gives none.
    TrackEntryPtr Play(std::string_view animation, bool isLooping = false, int track = 0);
    /// In any of its forms.
    bool IsPlaying(std::string_view animation, int track = 0);
    /// Plays an animation to its end, and from then on another. Who taps on and on still sees how it ends:
    /// false, and nothing changes, while it already plays, or when there is none of that name.
    bool PlayOnce(std::string_view animation, std::string_view otherwise);
    /// The same from its beginning, even while it plays.
    bool PlayAnew(std::string_view animation, std::string_view otherwise);

    /// Brings pose and bones up to date within this call, without any time going by.
    void UpdateNow();

    /// Where the skeleton stands, and how large one of its units is there.
    virtual const Transform& Place() const = 0;
    virtual float UnitSize() const = 0;
    virtual bool IsSeen() const = 0;
    /// Where a bone is in the world.
    Vec3 WorldPlaceOf(int bone);

    /// Asks the skeleton's loader for the pictures that are drawn with. Skeletons::Update calls it.
    void RequestPictures();

    /// Calls visit(slot, attachment, material) for all that is seen, in the order of drawing.
    template <class Visit>
    void VisitShown(Visit&& visit) const {
        VisitShown(DrawnSlots(), visit);
    }

protected:
    /// All slots in the order of drawing; none before somebody asks for the skeleton.
    std::span<const int> DrawnSlots() const;
    void DrawSlots(DrawList& list, const Color& color, std::span<const int> slots) const;
    /// Around all that was seen when the skeleton last moved, in its units.
    const Rect& Area() const;

    AssetRef<SkeletonData> data;
    std::string initialSkin;
    std::string initialAnimation;
    bool isLooping = true;  // of the initial animation; each begins at another moment of the loop

private:
    template <class Visit>
    void VisitShown(std::span<const int> slots, Visit&& visit) const {
        for (const int slot : slots) {
            const auto& attachment = skeleton->AttachmentOf(slot);
            if (attachment && attachment->GetMaterial() && skeleton->ColorOf(slot).a > 0) {
                visit(slot, *attachment, attachment->GetMaterial());
            }
        }
    }

    std::unique_ptr<Skeleton> skeleton;  // made when somebody first asks for it
    AnimationState animations;
    mutable std::optional<Rect> area;  // once somebody has asked for it
    int requestedLook = 0;             // whose pictures were asked for last
    double nextRequest = 0;
};

}  // namespace engine
