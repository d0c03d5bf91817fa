/*
 * Hands the list of shared interface types to the engine's content types in one call.
 */
#include "game/Shared/Interface/Types.h"

#include "engine/content/Types.h"
#include "game/Enums/PombitType.h"
#include "game/Shared/Interface/Collection/FullProgressionContext.h"
#include "game/Shared/Interface/ItemGraphic.h"
#include "game/Shared/Interface/MergeBar/MergeProgressBar.h"
#include "game/Shared/Interface/Popups/CurrencyAdPopup.h"
#include "game/Shared/Interface/UIManagerBase.h"
#include "game/Shared/Interface/VolumeSettingsHandler.h"

void Shared::RegisterInterfaceTypes() {
    // The types are template arguments, so the includes above must declare each one;
    // TransparentFade, for example, comes in through UIManagerBase.h. UIManagerBase itself is not
    // listed: it is abstract, as HandleAdPopupReward has no body.
    engine::Types::Register<
        AspectRatioManager, TransparentFade, VolumeSettingsHandler, BaseUIButton, ButtonsManagerBase,
        CurrencyBar, BarsManagerBase, Battery, BatteryBar, BatteryFace, BatteryGauge, ElectricForce, Hideable,
        HintUI, HintSpineAnimatorUI, HintSpineSkeletonAnimator, HintSpineAnimationDataHolder, ItemGraphic,
        PopupBase, AdPopupBase, CurrencyAdPopup, PopupsManagerBase, AdPopupDataHolder, MergeProgressBar,
        MergeProgressBarMilestone, CollectionMilestoneBase, FullCollectionMilestone, FullProgressionContext>(
        "Shared");
}
