#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "engine/skeleton/SkeletonData.h"

namespace engine {

/// Where a bone stands in its skeleton, with everything above it.
struct BonePlace {
    Vec2 xAxis{1, 0};
    Vec2 yAxis{0, 1};
    Vec2 origin{0};

    Vec2 ToSkeleton(Vec2 point) const { return origin + xAxis * point.x + yAxis * point.y; }
    /// The direction of its x axis, in degrees.
    float Rotation() const;
};

/// One living drawing: its pose and its skin. Animations write into the pose; whatever none of them moves
/// stays as it was left. Lengths are hundredths of a world unit.
class Skeleton {
public:
    explicit Skeleton(AssetRef<const SkeletonData> data);

    const SkeletonData& Data() const { return *data; }

    /// The values of all bones and slots, as PoseLayout tells.
    std::vector<float> pose;

    /// Puts everything, or the slots alone, to rest. Animations that play go on from there in the next frame.
    void Reset();
    void ResetSlots();

    const std::shared_ptr<Skin>& GetSkin() const { return skin; }
    void SetSkin(std::shared_ptr<Skin> newSkin);
    /// The skin of this name in the data. An unknown one is logged and changes nothing.
    void SetSkin(std::string_view name);

    /// Shows another picture wherever its skin has this entry. From now on it wears a skin of its own.
    void HangPicture(std::string_view entry, const AssetRef<Texture>& picture);

    /// What the slot shows of the skin, until an animation or a reset says otherwise; an empty name for
    /// nothing.
    void Show(std::string_view slot, std::string_view entry);
    /// None when the slot is empty or the skin has nothing for it.
    const std::shared_ptr<const Attachment>& AttachmentOf(int slot) const;
    /// Grows whenever a slot turns out to show something else than before.
    int LookCount() const { return lookCount; }
    Color ColorOf(int slot) const;

    /// Finds the places of all bones. Call it after changes of the pose.
    void UpdatePlaces();
    const BonePlace& PlaceOf(int bone) const { return places[static_cast<size_t>(bone)]; }
    const BonePlace& PlaceOfSlot(int slot) const {
        return PlaceOf(data->slots[static_cast<size_t>(slot)].bone);
    }

    /// The slots in the order of drawing, as far as animations have changed it.
    const std::vector<int>& DrawingOrder() const;

private:
    struct Shown {
        float entry = NOTHING;
        std::shared_ptr<const Attachment> attachment;
    };

    AssetRef<const SkeletonData> data;
    std::shared_ptr<Skin> skin;
    std::vector<BonePlace> places;

    // What was looked up last, as long as neither the pose nor a skin has changed.
    mutable std::vector<Shown> shown;
    mutable int skinRevision = -1;
    mutable int defaultRevision = -1;
    mutable int lookCount = 0;
    mutable std::vector<int> order;
};

}  // namespace engine
