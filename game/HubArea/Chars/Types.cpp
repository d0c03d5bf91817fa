/*
 * Makes the hub's pet components and its celebration and capsule components known to the engine's
 * type registry. Both calls pass the same name, "HubArea", and a further type is added as one more
 * template argument.
 */
#include "engine/content/Types.h"
#include "game/Enums/PombitType.h"
#include "game/HubArea/Chars/BlobCharController.h"
#include "game/HubArea/Chars/CharController.h"
#include "game/HubArea/Chars/CharEffectsTrigger.h"
#include "game/HubArea/Chars/MergeHintController.h"
#include "game/HubArea/Chars/PombitsManager.h"
#include "game/HubArea/Data/PremiumFoodEffectsData.h"
#include "game/HubArea/House/CapsuleController.h"
#include "game/HubArea/TalkBubble/TalkBubble.h"
#include "game/HubArea/Types.h"

void HubArea::RegisterCharTypes() {
    using engine::Types::Register;
    Register<PombitsManager, CharController, BlobCharController, CharSpineAnimator, CharEffectsTrigger>(
        "HubArea");
    Register<CelebrationArea, CapsuleController, CapsuleSpineAnimator, CapsuleAnimationsDataHolder>(
        "HubArea");
}
