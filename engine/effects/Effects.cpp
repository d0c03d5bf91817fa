#include "engine/effects/Effects.h"

#include "engine/content/Types.h"
#include "engine/effects/Line.h"
#include "engine/effects/ParticleSystem.h"
#include "engine/effects/Streak.h"

namespace engine {

void Effects::Register() {
    Types::Register<ParticleSystem, Streak, Line>("");
}

}  // namespace engine
