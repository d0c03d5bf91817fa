/*
 * Feeding is timed by the eating animation: Enter starts it with its sound and keeps its length,
 * Execute counts that down and then shows hearts, and Exit clears up, also when the meal was cut
 * short.
 */
#include "game/HubArea/Chars/States/EatState.h"

#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/Sound/Sounds.h"

namespace HubArea {

using Animation::CharAnimations;
using Sound::CharacterSounds;

void EatState::Enter() {
    const bool isBlob = character.GetCharType() == CharType::Blob;
    character.Shadow().SetEnabled(false);
    character.SetDrawingHeight(0);
    timeLeft = character.PlayEating();
    eatSound = Sound::PlayCustomizableSound(isBlob ? CharacterSounds::BlobEat : CharacterSounds::AdultEat,
                                            character.Services().sounds);
}

void EatState::Execute() {
    timeLeft -= engine::Time::Delta();
    // The timer stays below zero afterwards, so dropping the wish here keeps the hearts from
    // starting again in the next frame.
    if (timeLeft <= 0 && character.wishes.eat) {
        character.wishes.eat = false;
        character.Animator().PlayAnimation(CharAnimations::Hearts);
    }
}

void EatState::Exit() {
    eatSound.Stop();
    character.wishes.eat = false;
    character.SetInitialSkin(false);
    character.ResumeMove(false);
}

}  // namespace HubArea
