/*
 * Hands the effect classes to the type registry in one call; a further class has to join its
 * template list.
 */
#include "engine/effects/Effects.h"

#include "engine/content/Types.h"
#include "engine/effects/Line.h"
#include "engine/effects/ParticleSystem.h"
#include "engine/effects/SheetSprite.h"
#include "engine/effects/Streak.h"
#include "engine/effects/SwayingSprite.h"

namespace engine {

void Effects::Register() {
    Types::Register<ParticleSystem, Streak, Line, SheetSprite, SwayingSprite>("");
}

}  // namespace engine
