#pragma once

#include "game/ClawMinigame/Claws/ClawControllerBase.h"

namespace ClawMinigame {

/// Two big hands that hug the heap and lift what they can hold.
class BigClawsController : public ClawControllerBase {
public:
    FIELDS(BigClawsController, ClawControllerBase)
};

}  // namespace ClawMinigame
