#pragma once

#include "engine/tweens/Swings.h"
#include "game/HubArea/Things/InteractableWorldObject.h"

namespace HubArea::ClawRewards {

/// What something new comes in: it grows into view, is knocked about and shrinks away. The visible box is an
/// object of its own, so that the rest may stay when the box has gone.
class RewardBoxBase : public InteractableWorldObject {
public:
    void PlayShowAnimation();
    void PlayPunchScaleAnimation(engine::Vec3 punch, float duration, engine::Swing swing);
    void PlayHideAnimation();

    bool IsVisualActive() const { return boxVisual->IsActive(); }

    FIELDS(RewardBoxBase, InteractableWorldObject, boxVisual)

protected:
    void SetVisualActive(bool isActive) { boxVisual->SetActive(isActive); }

private:
    void StopAnimation(float scale);

    engine::Ref<engine::Object> boxVisual;
};

}  // namespace HubArea::ClawRewards
