#pragma once

#include <deque>

#include "game/Animation/Claw/BasicClawAnimator.h"
#include "game/Animation/Claw/ClawActionInfo.h"
#include "game/HubArea/Things/RenderedObjectBase.h"

namespace HubArea {

/// The claw that comes down from above the hub to set something on the floor, or to fetch it. While it is
/// busy further wishes wait in line.
class ClawController : public RenderedObjectBase {
public:
    using Notice = Animation::ClawActionInfo::Notice;
    static constexpr int DEFAULT_SORTING_ORDER = 1;

    /// For scenes whose bundles hold the claws' looks.
    void Init();

    /// The offset leads from the thing to the claw. False when it has to wait; it then has the default
    /// sorting order.
    bool TryPlaceObject(engine::Object& object, engine::Vec3 position, engine::Vec3 clawOffset,
                        Notice onStart, Notice onComplete, Notice onPlaceOnGround,
                        int clawSortingOrder = DEFAULT_SORTING_ORDER);
    /// The thing is switched off in the end.
    bool TryPickUpObject(engine::Object& object, engine::Vec3 clawOffset, Notice onStart, Notice onComplete,
                         Notice onPickUpFromGround, int clawSortingOrder = DEFAULT_SORTING_ORDER);

    FIELDS(ClawController, RenderedObjectBase, clawAnimator, visualObject, hidePosY)

private:
    using Action = Animation::ClawActionInfo;

    void OnDestroyed() override { clawAnimator->UnloadSkin(); }

    bool TryUseClaw(Action action, int clawSortingOrder);
    void Begin(int clawSortingOrder);
    engine::Routine GoDownAndUp();
    void End();
    void MoveVisual(float localY, float time, engine::Ease ease, bool isCarrying);
    /// Brings the pipe along, and what hangs on the claw.
    void Follow(bool isCarrying);

    engine::Ref<Animation::BasicClawAnimator> clawAnimator;
    engine::Ref<engine::Transform> visualObject;  // moves up and down
    float hidePosY = 0;                           // its height when it is out of sight

    std::deque<Action> actions;  // the first one is under way
};

}  // namespace HubArea
