#pragma once

#include "game/Enums/HubTutorials.h"
#include "game/Tutorials/TutorialBase.h"

namespace Tutorials {

/// What a tutorial can bring to rest.
enum class TutorialSystemInterrupts { Characters, Toys };

/// A lesson in one of the areas where the pets live.
class HubTutorialBase : public TutorialBase<HubTutorials> {
public:
    using TutorialBase::TutorialBase;

    /// Whether pets or toys go on while this one has the screen.
    virtual bool CanUpdateSystem(TutorialSystemInterrupts) const { return true; }
    /// Told instead of everything else, once, when the player has had it before.
    virtual void TutorialIsAlreadyCompleted() {}
    /// A merge has taken a pet away.
    virtual void OnCharacterRemove() {}
};

}  // namespace Tutorials
