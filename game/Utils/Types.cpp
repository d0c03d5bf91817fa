/*
 * Registers the five component types of Utils with the engine under the name "Utils", in one call;
 * a further component belongs in the same list.
 */
#include "game/Utils/Types.h"

#include "engine/content/Types.h"
#include "game/Utils/GlobalMessage.h"
#include "game/Utils/Layout/TextOnACircle.h"
#include "game/Utils/Layout/TextOnAnExponential.h"
#include "game/Utils/SingletonManager.h"
#include "game/Utils/SmoothMovementComponent.h"

void Utils::RegisterTypes() {
    engine::Types::Register<GlobalMessage, SingletonManager, SmoothMovementComponent, TextOnACircle,
                            TextOnAnExponential>("Utils");
}
