#pragma once

#include "engine/base/Enums.h"

namespace Enums {

/// The scenes; each is loaded by the name of its member.
enum class Scene {
    VarnIntro = -2,
    Intro = -1,
    Home = 0,
    ClawMinigame = 1,
    Map = 2,
    Yard = 3,
    Beach = 4,
    Japan = 5,
    DressUp = 6
};
ENUM_NAMES(Scene, VarnIntro, Intro, Home, ClawMinigame, Map, Yard, Beach, Japan, DressUp)

}  // namespace Enums
