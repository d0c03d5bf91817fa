/*
 * Makes a skeleton from its data on first demand, plays animations on it and turns its slots into
 * quads. Methods that need a pose go through GetSkeleton, which makes the skeleton, while the
 * const ones for drawing find no slots until then. UpdateNow has to run before RequestPictures,
 * which uses the skeleton without making it. It also drops the cached area, which is worked out
 * again when next asked for.
 */
#include "engine/skeleton/SkeletonPlayer.h"

#include "engine/base/Time.h"
#include "engine/objects/Transform.h"
#include "engine/skeleton/PageLoader.h"

namespace engine {

Skeleton& SkeletonPlayer::GetSkeleton() {
    if (!skeleton) {
        if (!data) {
            throw std::logic_error("A skeleton has no data");
        }
        // Has to be set before the initial animation: Play comes back here through Animations and
        // would otherwise make skeletons without end.
        skeleton = std::make_unique<Skeleton>(data);
        if (!initialSkin.empty()) {
            skeleton->SetSkin(initialSkin);
        }
        if (!initialAnimation.empty()) {
            const TrackEntryPtr entry = Play(initialAnimation, isLooping);
            if (entry && isLooping) {
                entry->BeginAnywhere();
            }
        }
    }
    return *skeleton;
}

AnimationState& SkeletonPlayer::Animations() {
    // Comes first so that the initial animation is already on its track; made later, the skeleton
    // would put it in place of what the caller has set.
    GetSkeleton();
    return animations;
}

void SkeletonPlayer::SetData(AssetRef<SkeletonData> newData) {
    animations.ClearAll();
    skeleton = nullptr;
    area.reset();
    // Lets the next request through at once, even if the new skeleton has the same look count as
    // the old one.
    nextRequest = 0;
    data = std::move(newData);
    // These names belong to the old data; GetSkeleton would otherwise look for them in the new.
    initialSkin.clear();
    initialAnimation.clear();
}

TrackEntryPtr SkeletonPlayer::Play(std::string_view name, bool loops, int track) {
    AnimationState& state = Animations();
    if (std::shared_ptr<const Animation> animation = data->FindAnimation(name)) {
        return state.Set(track, std::move(animation), loops);
    }
    LogError("{} has no animation \"{}\"", data->Path(), name);
    return nullptr;
}

bool SkeletonPlayer::IsPlaying(std::string_view animation, int track) {
    const TrackEntryPtr played = Animations().Current(track);
    return played && played->animation && played->animation->Name() == animation;
}

bool SkeletonPlayer::PlayOnce(std::string_view animation, std::string_view otherwise) {
    // Looks at track 0 only. Once the other animation has taken over there, this one can be played
    // again.
    return !IsPlaying(animation) && PlayAnew(animation, otherwise);
}

bool SkeletonPlayer::PlayAnew(std::string_view animation, std::string_view otherwise) {
    if (!Play(animation)) {
        return false;
    }
    Animations().Queue(0, data->FindAnimation(otherwise), true);
    return true;
}

Vec3 SkeletonPlayer::WorldPlaceOf(int bone) {
    return Place().ToWorld(Vec3(GetSkeleton().PlaceOf(bone).origin * UnitSize(), 0));
}

void SkeletonPlayer::UpdateNow() {
    Animations().Apply(GetSkeleton());
    skeleton->UpdatePlaces();
    area.reset();
}

void SkeletonPlayer::RequestPictures() {
    constexpr float PAUSE = 1;
    PageLoader* loader = data->loader.Get();
    // A changed look asks at once, an unchanged one after the pause: after a request at 10.0 s,
    // calls before 11.0 s return here.
    if (!loader || !IsSeen() || (requestedLook == skeleton->LookCount() && Time::Now() < nextRequest)) {
        return;
    }
    const Material* last = nullptr;
    VisitShown([&](int, const Attachment&, const std::shared_ptr<Material>& material) {
        // Neighbors in the drawing order that share a material ask once; a material that returns
        // after a different one is asked for again.
        if (std::exchange(last, material.get()) != material.get()) {
            loader->Want(material);
        }
    });
    requestedLook = skeleton->LookCount();
    nextRequest = Time::Now() + PAUSE;
}

const Rect& SkeletonPlayer::Area() const {
    if (area) {
        return *area;
    }
    Vec2 min(0);
    Vec2 max(0);
    bool isEmpty = true;
    VisitShown([&](int slot, const Attachment& attachment, const auto&) {
        const BonePlace& place = skeleton->PlaceOfSlot(slot);
        for (const Attachment::Corner& corner : attachment.Corners()) {
            const Vec2 point = place.ToSkeleton(corner.position);
            // The first corner replaces both limits, so that the origin doesn't count as a part:
            // corners from (5, 5) to (7, 8) give the position (5, 5) and the size (2, 3). When
            // nothing is shown, the area is empty and lies at the origin.
            min = isEmpty ? point : glm::min(min, point);
            max = isEmpty ? point : glm::max(max, point);
            isEmpty = false;
        }
    });
    return area.emplace(Rect{min, max - min});
}

std::span<const int> SkeletonPlayer::DrawnSlots() const {
    // Without a skeleton the list has to be empty, since VisitShown uses the skeleton for each
    // slot in it.
    return skeleton ? std::span(skeleton->DrawingOrder()) : std::span<const int>();
}

void SkeletonPlayer::DrawSlots(DrawList& list, const Color& color, std::span<const int> slots) const {
    if (color.a <= 0) {
        return;
    }
    const Matrix& matrix = Place().WorldMatrix();
    // The world matrix's first two columns are the skeleton's axes. With a unit size of 0.01, a
    // point at x = 200 ends up two lengths of the first column from the origin.
    const Vec3 right = Vec3(matrix[0]) * UnitSize();
    const Vec3 up = Vec3(matrix[1]) * UnitSize();
    const Vec3 origin = Vec3(matrix[3]);
    const Material* last = nullptr;
    const Texture* texture = nullptr;
    const Color32 cover = fill;
    VisitShown(slots, [&](int slot, const Attachment& attachment, const std::shared_ptr<Material>& material) {
        if (last != material.get()) {
            last = material.get();
            texture = data->FindPicture(*material);
        }
        // Without a picture the slot is left out this time, and the following ones of the same
        // material with it.
        if (!texture) {
            return;
        }
        const BonePlace& place = skeleton->PlaceOfSlot(slot);
        const Color32 tint = skeleton->ColorOf(slot) * color;
        Vertex* vertex = list.AddQuads(texture, 1);
        for (const Attachment::Corner& corner : attachment.Corners()) {
            const Vec2 point = place.ToSkeleton(corner.position);
            *vertex++ = {origin + right * point.x + up * point.y, corner.uv, tint, cover};
        }
    });
}

}  // namespace engine
