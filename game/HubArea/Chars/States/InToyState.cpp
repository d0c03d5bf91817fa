/*
 * Keeps a pet in its toy until the battery is full and a random time of 5 to 15 seconds has passed
 * after that. The end of the interaction is asked of the mediator, while Exit gives the object
 * free however the state is left.
 */
#include "game/HubArea/Chars/States/InToyState.h"

#include "engine/base/Random.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Chars/Intentions/IntentionType.h"
#include "game/HubArea/Chars/OccupiableObjectsMediator.h"

namespace HubArea {

void InToyState::Enter() {
    readyToLeave = false;
    character.Shadow().SetEnabled(false);
    character.SetDrawingHeight(0);
    // Whoever raises this event gives the pet a new time, even in the middle of the countdown.
    character.TimeInToyReset.Subscribe(this, &InToyState::DrawTimeInToy);
}

void InToyState::DrawTimeInToy() {
    constexpr float MIN_TIME_IN_TOY = 5;
    constexpr float MAX_TIME_IN_TOY = 15;
    timeInToy = engine::Random::Between(MIN_TIME_IN_TOY, MAX_TIME_IN_TOY);
}

void InToyState::Execute() {
    if (character.GetCurrentIntention() != IntentionType::None) {
        return;
    }
    OccupiableObjectsMediator& objects = character.Services().occupiableObjectsMediator;
    // Once set, the flag holds: a battery that loses energy later doesn't stop the countdown.
    if (!readyToLeave) {
        if (!objects.HasReachMaxBatteryEnergy()) {
            return;
        }
        readyToLeave = true;
        DrawTimeInToy();
    }
    timeInToy -= engine::Time::Delta();
    if (timeInToy <= 0) {
        // Cleared first, so a pet that is still here in the next frame draws a new time.
        readyToLeave = false;
        objects.EndOccupiableObjectInteraction(character, false);
    }
}

void InToyState::Exit() {
    character.TimeInToyReset.Unsubscribe(this);
    character.UnoccupyObject(true);
}

}  // namespace HubArea
