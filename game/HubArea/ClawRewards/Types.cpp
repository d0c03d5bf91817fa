/*
 * Makes the claw's reward components known to the engine's type registry, in one call under the
 * name ClawRewards.
 */
#include "game/HubArea/ClawRewards/Types.h"

#include "engine/content/Types.h"
#include "game/HubArea/ClawRewards/ClawRewardBox.h"
#include "game/HubArea/ClawRewards/ClawShopBag.h"

void HubArea::ClawRewards::RegisterTypes() {
    using engine::Types::Register;
    Register<ClawRewardBox, ClawRewardBoxAnimator, ClawShopBag, ItemRewards, BoxItem>("ClawRewards");
}
