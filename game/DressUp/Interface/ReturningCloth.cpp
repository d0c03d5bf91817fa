/*
 * Lets a picture of the cloth fly in an arc from a place in the world to one on the canvas, then
 * calls back and destroys its own object. Each instance therefore serves for one flight.
 */
#include "game/DressUp/Interface/ReturningCloth.h"

#include "engine/draw/Camera.h"

namespace DressUp {

using engine::Ease;

void ReturningCloth::Return(const SkinManagement::ClothData& cloth, engine::Vec3 from, engine::Vec3 to,
                            engine::Callback<void()> whenThere) {
    constexpr float WORN_SIZE = 1.5f;
    constexpr float SIZE_ON_SHELF = 0.7f;
    constexpr float JUMP = 120;  // above the higher end of its way
    constexpr float RISING_TIME = 0.36f;
    constexpr float FALLING_TIME = 0.34f;
    picture->sprite = engine::Assets::Load<engine::Texture>(cloth.iconPath);
    engine::RectTransform& place = engine::RectOf(Owner());
    place.SetSize(cloth.iconSize);
    place.SetScale(WORN_SIZE);

    const engine::Camera& camera = *engine::Camera::Main();
    const engine::Transform& canvas = *place.Parent();
    engine::Vec3 onScreen = camera.WorldToViewport(from);
    // The start keeps its place on the screen but gets the canvas's depth, so the picture appears
    // just where the cloth was seen.
    onScreen.z = camera.DepthOf(canvas.Position());
    const engine::Vec3 start = canvas.ToLocal(camera.ViewportToWorld(onScreen));
    const engine::Vec3 end = canvas.ToLocal(to);
    place.SetLocalPosition(start);
    // Sideways it moves in one go for 0.7 seconds, while the sequence below handles the height.
    place.TweenLocalPosition(0, end.x, RISING_TIME + FALLING_TIME);
    place.TweenTurn({0, 0, -360}, RISING_TIME + FALLING_TIME);
    place.TweenScale(SIZE_ON_SHELF, RISING_TIME + FALLING_TIME).SetEase(Ease::InQuad);
    engine::TweenSequence::Make(&place)
        .Append(
            place.TweenLocalPosition(1, std::max(start.y, end.y) + JUMP, RISING_TIME).SetEase(Ease::OutQuad))
        .Append(place.TweenLocalPosition(1, end.y, FALLING_TIME).SetEase(Ease::InQuad))
        .OnComplete(this, [this, whenThere = std::move(whenThere)] {
            whenThere();
            Owner().Destroy();
        });
}

}  // namespace DressUp
