#include "game/Animation/Types.h"

#include "engine/content/Types.h"
#include "game/Animation/Character/CharSpineAnimator.h"
#include "game/Animation/ManualBasicObjectAnimator.h"

void Animation::RegisterTypes() {
    using engine::Types::Register;
    Register<CharAnimationsDataHolder>("Animation");
    Register<CharSpineAnimator, ManualBasicObjectAnimator>("Animation");
}
