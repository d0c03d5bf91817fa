#pragma once

#include "game/HubArea/Decorations/DecorationAnimatorBase.h"

namespace HubArea::Decorations {

/// For what only pops up and then hangs there.
class FlagsAnimator : public DecorationAnimatorBase {
public:
    void PlayIdleAnimation() override {}

    FIELDS(FlagsAnimator, DecorationAnimatorBase)
};

}  // namespace HubArea::Decorations
