/*
 * Moves a won cloth over the canvas while an animation steers it. Begin sets the picture, size and
 * both ends, picks the animation and arranges the removal; Update then reads the bone's progress
 * in each frame. The start is converted to the canvas once, but the goal is asked for again each
 * time, so it can move.
 */
#include "game/HubArea/UI/Unlocked/ClothJourney.h"

#include "engine/draw/Camera.h"
#include "game/Sound/HearMovement.h"
#include "game/Utils/TempDataManager.h"

namespace HubArea {

float ClothJourney::Begin(const SkinManagement::ClothData& cloth, engine::Vec3 newStart, engine::Vec2 size,
                          std::function<engine::Vec3()> newGoal) {
    constexpr float TIME_FOR_SPARKS = 1;
    const auto picture = engine::Assets::Load<engine::Texture>(cloth.iconPath);
    const engine::Vec2 fit = size / picture->Size();
    start = OnCanvas(newStart);
    goal = std::move(newGoal);
    GetTransform().SetLocalPosition(start);
    // The smaller factor keeps the whole picture inside: 200 by 200 in a space of 300 by 100 gives
    // 1.5 and 0.5, so 0.5 is used.
    GetTransform().SetScale(std::min(fit.x, fit.y));
    skeleton->GetSkeleton().HangPicture("cloth", picture);
    const Utils::UnlockedCloth& latest = Utils::TempDataManager::Instance().latestUnlockedCloth;
    const bool isSecond = latest.isSecond && latest.iconPath == cloth.iconPath;
    const engine::TrackEntryPtr journey =
        skeleton->Play(isSecond ? mannerOfSecond : manners.Get(cloth.type, "Shirt"));
    if (OnCanvas(goal()).x > start.x) {
        skeleton->Play("TurnRight", false, 1);
    }
    if (journey) {
        Sound::HearMovement<Sound::ClothSound>(journey, this, soundsPack);
    }
    const float length = journey ? journey->Length() : 0;
    // A journey of 2 seconds returns 2, but the object stays for 3. Without an animation it
    // returns 0 and stays for 1.
    Owner().Destroy(length + TIME_FOR_SPARKS);
    return length;
}

void ClothJourney::Update() {
    const engine::Skeleton& moving = skeleton->GetSkeleton();
    const engine::Vec2 way = moving.PlaceOf(moving.Data().FindBone("way")).origin;
    // With the bone at (25, 40) the cloth has come a quarter of the way and is 40 above it.
    GetTransform().SetLocalPosition(engine::Lerp(start, OnCanvas(goal()), way.x / 100) +
                                    engine::Vec3(0, way.y, 0));
}

engine::Vec3 ClothJourney::OnCanvas(engine::Vec3 place) const {
    constexpr float BEYOND_EDGE = 0.03f;  // of the screen's width
    const engine::Camera& camera = *engine::Camera::Main();
    const engine::Transform& canvas = *GetTransform().Parent();
    engine::Vec3 onScreen = camera.WorldToViewport(place);
    onScreen.x = std::clamp(onScreen.x, -BEYOND_EDGE, 1 + BEYOND_EDGE);
    // The depth of the canvas replaces that of the place, so that the point lands on the plane of
    // the canvas.
    onScreen.z = camera.DepthOf(canvas.Position());
    return canvas.ToLocal(camera.ViewportToWorld(onScreen));
}

}  // namespace HubArea
