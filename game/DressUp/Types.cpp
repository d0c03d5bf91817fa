#include "game/DressUp/Types.h"

#include "engine/content/Types.h"
#include "game/DressUp/DressUpManager.h"
#include "game/DressUp/Interface/ReturningCloth.h"
#include "game/DressUp/Mirror.h"

void DressUp::RegisterTypes() {
    using engine::Types::Register;
    Register<DressUpManager, SkinsLoader, CameraController, BackgroundManager, LoadableBackgroundObjects>(
        "DressUp");
    Register<CharacterController, CharacterAnimationsController, CharacterDressUpReactAnimationsData,
             DressUpParticle, ClothPricingData, Mirror, Reflection, Till>("DressUp");
    Register<UIManager, ButtonsManager, ClothesHintPopup, DressUpPanelController, CategorySectionController,
             ClothCategoryTabButton, ClothButton, ClothWearer, ClothesShelf, HeldCloth, ReturningCloth>(
        "DressUp");
}
