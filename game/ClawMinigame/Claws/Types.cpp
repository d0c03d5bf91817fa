/*
 * Registers the claws' controllers and animators, and MagnetPull with them, in a single call under
 * the name ClawMinigame.
 */
#include "game/ClawMinigame/Claws/Types.h"

#include "engine/content/Types.h"
#include "game/ClawMinigame/Claws/BasicClawController.h"
#include "game/ClawMinigame/Claws/BigClawsAnimator.h"
#include "game/ClawMinigame/Claws/BigClawsController.h"
#include "game/ClawMinigame/Claws/LivelyClawAnimator.h"
#include "game/ClawMinigame/Claws/MagnetAnimator.h"
#include "game/ClawMinigame/Claws/MagnetController.h"
#include "game/ClawMinigame/Claws/MagnetPull.h"
#include "game/ClawMinigame/Claws/ShooterAnimator.h"
#include "game/ClawMinigame/Claws/ShooterController.h"
#include "game/ClawMinigame/Claws/VacuumAnimator.h"
#include "game/ClawMinigame/Claws/VacuumController.h"

void ClawMinigame::RegisterClawTypes() {
    // A new controller or animator has to join this list, and its header the includes above,
    // before content can name it. The base templates they build on, such as WithHabits, are not
    // listed themselves.
    engine::Types::Register<BasicClawController, BigClawsController, MagnetController, MagnetPull,
                            VacuumController, ShooterController, BigClawsAnimator, MagnetAnimator,
                            ShooterAnimator, VacuumAnimator, LivelyClawAnimator>("ClawMinigame");
}
