/*
 * Registers the components and data holders of the hub's decorations with the engine's type
 * registry, under the name "Decorations".
 */
#include "game/HubArea/Decorations/Types.h"

#include "engine/content/Types.h"
#include "game/HubArea/Decorations/BallAnimator.h"
#include "game/HubArea/Decorations/Balloon.h"
#include "game/HubArea/Decorations/BubbleMaker.h"
#include "game/HubArea/Decorations/Cloud.h"
#include "game/HubArea/Decorations/DecorationGiftBox.h"
#include "game/HubArea/Decorations/DiscoBallAnimator.h"
#include "game/HubArea/Decorations/FlagsAnimator.h"

void HubArea::Decorations::RegisterTypes() {
    using engine::Types::Register;
    Register<HubDecorationsManager, DecorationsDataHolder, DecorationGiftBox>("Decorations");
    // PlayfulDecoration is not in the list: its PlayTapEffect is pure virtual, so no object of it
    // can be made by itself.
    Register<Decoration, Balloon, Cloud, BubbleMaker>("Decorations");
    Register<FlagsAnimator, BallAnimator, BalloonAnimator, BalloonsAnimator, CloudAnimator,
             BubbleMakerAnimator, DiscoBallAnimator>("Decorations");
    Register<BubbleMakerSpineAnimator, BubbleMakerAnimationsDataHolder, DiscoBallSpineAnimator,
             DiscoBallAnimationsDataHolder>("Decorations");
}
