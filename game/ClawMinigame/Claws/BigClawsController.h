#pragma once

#include "game/ClawMinigame/Claws/ClawControllerBase.h"

namespace ClawMinigame {

/// Two big hands that hug the heap and lift what they can hold. Beside a wall there is no room for one of
/// them, so their head stays where both are seen.
class BigClawsController : public ClawControllerBase {
public:
    void UpdateManually() override;

    FIELDS(BigClawsController, ClawControllerBase, reach)

private:
    float reach = 0;  // of the head, from the middle of the machine
};

}  // namespace ClawMinigame
