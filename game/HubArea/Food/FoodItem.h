#pragma once

#include <optional>

#include "engine/draw/SpriteRenderer.h"
#include "game/Enums/EnumsFwd.h"
#include "game/HubArea/Effects/Beckon.h"
#include "game/HubArea/Things/InteractableWorldObject.h"

namespace HubArea {

using namespace Enums;

enum class FoodItemState { Disabled, Ready, Dragging };

/// One piece of food on the counter, which the player drags onto a pet. The feeding station owns it: each
/// time that it has been eaten, the next piece drops onto its place.
class FoodItem : public InteractableWorldObject {
public:
    /// Another piece comes in.
    void Init(FoodType food, engine::AssetRef<engine::Texture> picture);
    /// The place stays empty.
    void Disable();

    FoodType Type() const { return type; }
    FoodItemState State() const { return state; }
    bool IsReady() const { return Owner().IsActive() && state == FoodItemState::Ready; }

    void DragTo(engine::Vec3 position);
    void ReturnToInitialPosition();
    /// Ends every movement, back where it lies.
    void ResetPosition();
    void PlayShakeAnimation();
    /// It can't wait to be eaten by whoever is there.
    void HopTowards(engine::Vec3 eater);

    /// Whether it is held where it lies: it was only tapped.
    bool IsHeldOverPlace() const;

    float ScaleOnTouch() const override { return 1.3f; }
    float GetColliderRadius() const override;

    FIELDS(FoodItem, InteractableWorldObject, rotationPivot, spriteRenderer, punchScale, stretchScale,
           rotationStrength, roll)

private:
    void PlayAppearAnimation();
    void SquashCounter();

    engine::Ref<engine::Transform> rotationPivot;  // what shakes
    engine::Ref<engine::SpriteRenderer> spriteRenderer;
    engine::Vec3 punchScale{-0.25f, 0.25f, 0};    // of the piece that drops in ...
    engine::Vec3 stretchScale{0.05f, -0.05f, 0};  // ... and of the station on which it lands
    engine::Vec3 rotationStrength{0, 0, 7};       // degrees
    engine::Ref<Beckon> roll;                     // while it lies on the counter

    FoodType type{};
    FoodItemState state{};
    std::optional<engine::Vec3> initialPosition;  // on the counter, from the first piece on
};

}  // namespace HubArea
