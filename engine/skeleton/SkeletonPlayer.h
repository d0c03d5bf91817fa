#pragma once

#include <memory>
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

    /// What this one alone draws with, by the materials that its skin names. Their setting "_OverlayColor"
    /// covers the picture as the fill does.
    OrderedMap<std::shared_ptr<Material>, std::shared_ptr<Material>> materialOverrides;

    virtual ~SkeletonPlayer() = default;

    /// Both throw when there are no data.
    Skeleton& GetSkeleton();
    AnimationState& Animations();

    const AssetRef<SkeletonData>& Data() const { return data; }
    /// Begins anew with other data, at rest and in the default skin.
    void SetData(AssetRef<SkeletonData> newData);

    /// Plays an animation by its name. An unknown one is logged, changes nothing and gives none.
    TrackEntryPtr Play(std::string_view animation, bool isLooping = false, int track = 0);

    /// Brings pose and bones up to date within this call, without any time going by.
    void UpdateNow();

    /// Where the skeleton stands, and how large one of its units is there.
    virtual const Transform& Place() const = 0;
    virtual float UnitSize() const = 0;
    virtual bool IsSeen() const = 0;

    /// Calls visit(slot, attachment, material) for all that is seen, in the order of drawing. The material is
    /// that of the attachment or this player's own in its place.
    template <class Visit>
    void VisitShown(Visit&& visit) const {
        if (!skeleton) {
            return;
        }
        for (const int slot : skeleton->DrawingOrder()) {
            const auto& attachment = skeleton->AttachmentOf(slot);
            if (attachment && attachment->GetMaterial() && skeleton->ColorOf(slot).a > 0) {
                const auto* own =
                    materialOverrides.IsEmpty() ? nullptr : materialOverrides.Find(attachment->GetMaterial());
                visit(slot, *attachment, own ? *own : attachment->GetMaterial());
            }
        }
    }

protected:
    void DrawSkeleton(DrawList& list, const Color& color) const;
    /// Around all that is seen, in the skeleton's units.
    Rect FindArea() const;

    AssetRef<SkeletonData> data;
    std::string initialSkin;
    std::string initialAnimation;
    bool isLooping = true;  // of the initial animation

private:
    std::unique_ptr<Skeleton> skeleton;  // made when somebody first asks for it
    AnimationState animations;
};

}  // namespace engine
