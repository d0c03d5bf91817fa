#pragma once

#include "game/HubArea/Tutorials/TutorialStage.h"
#include "game/Tutorials/DelayedTutorialBase.h"

namespace HubArea {

/// A lesson that waits until the player has left popups and pets alone for a while, and nothing else is
/// shown.
class DelayedHubTutorialBase : public DelayedTutorialBase {
public:
    DelayedHubTutorialBase(int priority, const TutorialHub& hub)
        : DelayedTutorialBase(priority, hub.host), hub(hub) {}

    void Clear() override {
        DelayedTutorialBase::Clear();
        stage.TakeDown();
    }

protected:
    float DelayTime() const override { return 3; }
    bool CanUpdateTimer() const override {
        return !hub.uiManager.IsAnyPopupOpen() && !hub.inputManager.IsDragging() && !hub.isAnythingShown();
    }
    void CompleteTutorial() override { stage.TakeDown(); }
    /// For lessons that were about energy: the claw is what it is for.
    void ClearAndPointAtClaw();

    const TutorialHub& hub;
    TutorialStage stage{hub};
};

/// Whether no capsule hatches soon or is still to be brought: that would be more exciting than any lesson.
bool IsNoCapsuleExpected();

}  // namespace HubArea
