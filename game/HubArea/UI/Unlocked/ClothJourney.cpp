#include "game/HubArea/UI/Unlocked/ClothJourney.h"

#include "engine/draw/Camera.h"

namespace HubArea {

float ClothJourney::Begin(Shared::ItemGraphic& picture, const engine::AssetRef<engine::Texture>& cloth,
                          Enums::ClothType type, engine::Vec3 newGoal) {
    constexpr float TIME_FOR_SPARKS = 1;
    const engine::Vec2 fit = picture.GetRect().Size() / cloth->Size();
    start = GetTransform().Parent()->ToLocal(picture.GetRect().WorldCentre());
    goal = newGoal;
    picture.SetGraphic({});
    GetTransform().SetLocalPosition(start);
    GetTransform().SetScale(std::min(fit.x, fit.y));
    skeleton->GetSkeleton().HangPicture("cloth", cloth);
    const engine::TrackEntryPtr journey = skeleton->Play(manners.Get(type, "Shirt"));
    if (FindEnd().x > start.x) {
        skeleton->Play("TurnRight", false, 1);
    }
    const float length = journey ? journey->Length() : 0;
    Owner().Destroy(length + TIME_FOR_SPARKS);
    return length;
}

void ClothJourney::Update() {
    const engine::Skeleton& moving = skeleton->GetSkeleton();
    const engine::Vec2 way = moving.PlaceOf(moving.Data().FindBone("way")).origin;
    GetTransform().SetLocalPosition(engine::Lerp(start, FindEnd(), way.x / 100) + engine::Vec3(0, way.y, 0));
}

engine::Vec3 ClothJourney::FindEnd() const {
    constexpr float BEYOND_EDGE = 0.03f;  // of the screen's width
    const engine::Camera& camera = *engine::Camera::Main();
    const engine::Transform& canvas = *GetTransform().Parent();
    engine::Vec3 end = camera.WorldToViewport(goal);
    end.x = std::clamp(end.x, -BEYOND_EDGE, 1 + BEYOND_EDGE);
    end.z = camera.DepthOf(canvas.Position());
    return canvas.ToLocal(camera.ViewportToWorld(end));
}

}  // namespace HubArea
