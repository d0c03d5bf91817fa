/*
 * Registers four component and data types under the name Animation, in one call, so that content
 * can refer to them.
 */
#include "game/Animation/Types.h"

#include "engine/content/Types.h"
#include "game/Animation/Character/CharSpineAnimator.h"
#include "game/Animation/Claw/BasicClawAnimator.h"
#include "game/Animation/ManualBasicObjectAnimator.h"
#include "game/Enums/PombitType.h"

void Animation::RegisterTypes() {
    engine::Types::Register<CharSpineAnimator, CharAnimationsDataHolder, ManualBasicObjectAnimator,
                            BasicClawAnimator>("Animation");
}
