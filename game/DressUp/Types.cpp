/*
 * Registers classes of the dress-up room under one module name, so that content can refer to them.
 * The three calls group them: the room itself, the pet with its effects and prices, and the
 * interface.
 */
#include "game/DressUp/Types.h"

#include "engine/content/Types.h"
#include "game/DressUp/DressUpManager.h"
#include "game/DressUp/Interface/ReturningCloth.h"

void DressUp::RegisterTypes() {
    using engine::Types::Register;
    Register<DressUpManager, SkinsLoader, CameraController, BackgroundManager, LoadableBackgroundObjects>(
        "DressUp");
    Register<CharacterController, CharacterAnimationsController, CharacterDressUpReactAnimationsData,
             DressUpParticle, ClothPricingData, Reflection>("DressUp");
    Register<UIManager, ButtonsManager, ClothesHintPopup, DressUpPanelController, CategorySectionController,
             ClothCategoryTabButton, ClothButton, ClothWearer, ReturningCloth>("DressUp");
}
