#include "game/HubArea/Chars/States/EatState.h"

#include "engine/base/Random.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/Sound/Sounds.h"

namespace HubArea {

using Animation::CharAnimations;
using Sound::CharacterSounds;

void EatState::Enter() {
    const bool isBlob = character.GetCharType() == CharType::Blob;
    const auto animation =
        isBlob && engine::Random::Below(2) == 0 ? CharAnimations::Eat2 : CharAnimations::Eat;
    character.Shadow().SetEnabled(false);
    character.SetDrawingHeight(0);
    character.Animator().PlayAnimation(animation);
    timeLeft = character.Animator().GetAnimationDuration(animation);
    eatSound = Sound::PlayCustomizableSound(isBlob ? CharacterSounds::BlobEat : CharacterSounds::AdultEat,
                                            character.Services().sounds);
}

void EatState::Execute() {
    timeLeft -= engine::Time::Delta();
    if (timeLeft <= 0 && character.needToEatTrigger) {
        character.needToEatTrigger = false;
        character.Animator().PlayAnimation(CharAnimations::Hearts);
    }
}

void EatState::Exit() {
    eatSound.Stop();
    character.needToEatTrigger = false;
    character.SetInitialSkin(false);
    character.ResumeMove(false);
}

}  // namespace HubArea
