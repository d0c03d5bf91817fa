/*
 * Registers the cheats' data and components with the engine under the name "Debug".
 */
#include "game/Debug/Types.h"

#include "engine/content/Types.h"
#include "game/Debug/DebugCommandController.h"

void Debug::RegisterTypes() {
    using engine::Types::Register;
    Register<DebugCommandHolder, DebugCommandController, CheatsPanel, CheatsSection, CheatsButton>("Debug");
}
