#pragma once

#include "game/HubArea/Tutorials/TutorialStage.h"

namespace HubArea {

/// A capsule is ready: tap it until the pet comes out. Everything else stands still meanwhile.
class HatchTutorial : public HubTutorialBase {
public:
    HatchTutorial(int priority, const TutorialHub& hub) : HubTutorialBase(priority), hub(hub) {}

    HubTutorials Tutorial() const override { return HubTutorials::HatchTutorial; }
    bool CanExecute() override;
    void TryExecute(bool canActivate) override;
    void Clear() override;
    bool CanUpdateSystem(TutorialSystemInterrupts) const override { return false; }

protected:
    const TutorialHub& hub;

private:
    /// The one that has been ready for longest; none when there is none.
    CapsuleController* FindCapsule() const;
    void Show(CapsuleController& capsule);

    TutorialStage stage{hub};
    int initialBlobCount = 0;  // when it was shown
};

/// The same for a capsule that got ready while the player was away.
class HatchRecurrentTutorial : public HatchTutorial {
public:
    HatchRecurrentTutorial(int priority, const TutorialHub& hub);

    HubTutorials Tutorial() const override { return HubTutorials::RecurrentHatchTutorial; }
    TutorialExecutionType Type() const override { return TutorialExecutionType::Recurrent; }
    bool CanExecute() override;

private:
    bool canStart = false;
};

}  // namespace HubArea
