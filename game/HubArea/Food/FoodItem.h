#pragma once

#include <optional>

#include "engine/skeleton/SkeletonRenderer.h"
#include "game/Enums/EnumsFwd.h"
#include "game/HubArea/Things/InteractableWorldObject.h"

namespace HubArea {

using namespace Enums;

enum class FoodItemState { Disabled, Ready, Dragging };

/// One piece of food on the counter, which the player drags onto a pet. The feeding station owns it: each
/// time that it has been eaten, the next piece drops onto its place.
class FoodItem : public InteractableWorldObject {
public:
    /// Another piece comes in.
    void Init(FoodType food);
    /// The place stays empty.
    void Disable();

    FoodType Type() const { return type; }
    FoodItemState State() const { return state; }
    bool IsReady() const { return Owner().IsActive() && state == FoodItemState::Ready; }

    /// It looks forward to being eaten, or sees that the pet below it can't eat now.
    void DragTo(engine::Vec3 position, bool isWelcome);
    void ReturnToInitialPosition();
    /// The pet that it was dropped on can't eat now and heads it back. It rolls on towards one that can, if
    /// there is any. The piece itself is back on the counter as fast as ever; what is seen of it takes its
    /// time, so that a child sees who would like it.
    void BounceOff(engine::Vec3 droppedAt, engine::Vec3 head, engine::Vec3 pet,
                   std::optional<engine::Vec3> eater);
    static constexpr float TIME_TO_EATER = 1.75f;
    /// Ends every movement, back where it lies.
    void ResetPosition();
    void PlayShakeAnimation();
    /// It can't wait to be eaten by whoever is there.
    void HopTowards(engine::Vec3 eater);

    /// Whether it is held where it lies: it was only tapped.
    bool IsHeldOverPlace() const;

    float ScaleOnTouch() const override { return 1.3f; }
    float GetColliderRadius() const override;

    FIELDS(FoodItem, InteractableWorldObject, rotationPivot, figure, punchScale, stretchScale,
           rotationStrength)

private:
    void PlayAppearAnimation();
    void SquashCounter();
    void Show(std::string_view movement);

    engine::Ref<engine::Transform> rotationPivot;  // what shakes
    engine::Ref<engine::SkeletonRenderer> figure;  // has a skin for each food
    engine::Vec3 punchScale{-0.25f, 0.25f, 0};     // of the piece that drops in ...
    engine::Vec3 stretchScale{0.05f, -0.05f, 0};   // ... and of the station on which it lands
    engine::Vec3 rotationStrength{0, 0, 7};        // degrees

    FoodType type{};
    FoodItemState state{};
    std::optional<engine::Vec3> initialPosition;  // on the counter, from the first piece on
};

}  // namespace HubArea
