/*
 * Waits for the delay, plays one random animation and then sets the flag that the pet has lent it.
 * One timer serves both parts, and isPlaying tells which of them has run out.
 */
#include "game/HubArea/Chars/States/ShowOffState.h"

#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/Utils/CollectionExtensions.h"

namespace HubArea {

void ShowOffState::Enter() {
    character.wishes.showOff = false;
    isDone = false;
    isPlaying = false;
    timeLeft = delay;
    if (delay > 0) {
        character.Animator().PlayOutOfStep(Animation::CharAnimations::Idle);
    }
}

void ShowOffState::Execute() {
    if (timeLeft > 0) {
        timeLeft -= engine::Time::Delta();
    } else if (isPlaying) {
        isDone = true;
    } else {
        isPlaying = true;
        const auto animation = Utils::GetRandomItem(animations);
        if (const engine::TrackEntryPtr show = character.Animator().PlayAnimation(animation)) {
            show->Reached.Subscribe(&character, [this](const std::string& event) {
                character.TryPlaySound(engine::EnumFromName<Sound::CharacterSounds>(event));
            });
        }
        // Taken even if nothing could be played, so the flag is set in any case.
        timeLeft = character.Animator().GetAnimationDuration(animation);
    }
}

}  // namespace HubArea
