#include "game/Shared/Interface/Types.h"

#include "engine/content/Types.h"
#include "game/Shared/Interface/Collection/FullProgressionContext.h"
#include "game/Shared/Interface/ItemGraphic.h"
#include "game/Shared/Interface/MergeBar/MergeProgressBar.h"
#include "game/Shared/Interface/Popups/CurrencyAdPopup.h"
#include "game/Shared/Interface/UIManagerBase.h"
#include "game/Shared/Interface/VolumeSettingsHandler.h"
#include "game/Utils/Layout/SafeAreaPanel.h"
#include "game/Utils/Layout/TextOnACircle.h"
#include "game/Utils/Layout/TextOnAnExponential.h"

void Shared::RegisterInterfaceTypes() {
    engine::Types::Register<
        AspectRatioManager, TransparentFade, VolumeSettingsHandler, BaseUIButton, ButtonsManagerBase,
        CurrencyBar, BarsManagerBase, Battery, BatteryBar, BatteryGauge, ElectricForce, Hideable, HintUI,
        HintSpineAnimatorUI, HintSpineSkeletonAnimator, HintSpineAnimationDataHolder, ItemGraphic, PopupBase,
        AdPopupBase, CurrencyAdPopup, PopupsManagerBase, AdPopupDataHolder, MergeProgressBar,
        MergeProgressBarMilestone, FullCollectionMilestone, FullProgressionContext>("Shared");
    engine::Types::Register<Utils::SafeAreaPanel, Utils::TextOnACircle, Utils::TextOnAnExponential>("Utils");
}
