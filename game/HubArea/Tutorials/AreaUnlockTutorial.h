#pragma once

#include "game/HubArea/Tutorials/TutorialHub.h"

namespace HubArea {

/// The first visit to an area: the player finds a toy there, some energy, and the first capsules, which can
/// be opened as soon as they have been brought. It shows nothing and needs no screen.
class AreaUnlockTutorial : public HubTutorialBase {
public:
    AreaUnlockTutorial(int priority, const TutorialHub& hub) : HubTutorialBase(priority), hub(hub) {}

    HubTutorials Tutorial() const override { return HubTutorials::AreaUnlock; }
    TutorialExecutionType Type() const override { return TutorialExecutionType::HubSpecific; }
    bool CanExecute() override { return true; }
    void TryExecute(bool canActivate) override;

private:
    void GiveStartingContent();
    /// Gives how many there are.
    int MakeCapsulesReady();

    const TutorialHub& hub;
    bool isDataInitialized = false;
};

}  // namespace HubArea
