#include "engine/skeleton/SkeletonPlayer.h"

#include "engine/draw/Quads.h"
#include "engine/objects/Transform.h"
#include "engine/skeleton/PageLoader.h"

namespace engine {

Skeleton& SkeletonPlayer::GetSkeleton() {
    if (!skeleton) {
        if (!data) {
            throw std::logic_error("A skeleton has no data");
        }
        skeleton = std::make_unique<Skeleton>(data);
        if (!initialSkin.empty()) {
            skeleton->SetSkin(initialSkin);
        }
        if (!initialAnimation.empty()) {
            Play(initialAnimation, isLooping);
        }
    }
    return *skeleton;
}

AnimationState& SkeletonPlayer::Animations() {
    GetSkeleton();
    return animations;
}

void SkeletonPlayer::SetData(AssetRef<SkeletonData> newData) {
    animations.ClearAll();
    skeleton = nullptr;
    data = std::move(newData);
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

void SkeletonPlayer::UpdateNow() {
    Animations().Apply(GetSkeleton());
    skeleton->UpdatePlaces();
}

Rect SkeletonPlayer::FindArea() const {
    Vec2 min(0);
    Vec2 max(0);
    bool isEmpty = true;
    VisitShown([&](int slot, const Attachment& attachment, const auto&) {
        const BonePlace& place = skeleton->PlaceOfSlot(slot);
        for (const Attachment::Corner& corner : attachment.Corners()) {
            const Vec2 point = place.ToSkeleton(corner.position);
            min = isEmpty ? point : glm::min(min, point);
            max = isEmpty ? point : glm::max(max, point);
            isEmpty = false;
        }
    });
    return {min, max - min};
}

void SkeletonPlayer::DrawSkeleton(DrawList& list, const Color& color) const {
    if (color.a <= 0) {
        return;
    }
    const Matrix& matrix = Place().WorldMatrix();
    const Vec3 right = Vec3(matrix[0]) * UnitSize();
    const Vec3 up = Vec3(matrix[1]) * UnitSize();
    const Vec3 origin = Vec3(matrix[3]);
    const Material* last = nullptr;
    const Texture* texture = nullptr;
    Color32 cover;
    VisitShown([&](int slot, const Attachment& attachment, const std::shared_ptr<Material>& material) {
        if (last != material.get()) {
            last = material.get();
            texture = data->FindPicture(*material);
            if (!texture) {  // a copy that was made before its original had a picture
                texture = data->FindPicture(*attachment.GetMaterial());
            }
            cover = fill.a > 0 ? fill : AreaColors(color, material->values).fill;
        }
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
