/*
 * Makes the sequence manager and its three controllers known to the engine's type registry under
 * "Sequences".
 */
#include "game/HubArea/Sequences/Types.h"

#include "engine/content/Types.h"
#include "game/HubArea/Sequences/SequenceManager.h"

void HubArea::Sequences::RegisterTypes() {
    using engine::Types::Register;
    Register<SequenceManager, ClawRewardSequenceController, PartySequenceController,
             DecorationsSequenceController>("Sequences");
}
