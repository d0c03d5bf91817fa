/*
 * Plays one animation after another on track 0, where looks and cheers break in.
 */
#include "game/Intro/TitlePet.h"

#include "engine/tweens/Tween.h"
#include "game/Utils/CollectionExtensions.h"

namespace Intro {

void TitlePet::UpdateManually() {
    const engine::TrackEntryPtr current = graphic->Animations().Current(0);
    // A look or cheer is also left to finish; an empty track gets a movement at once.
    if (current && !current->IsComplete()) {
        return;
    }
    lastMovement = Utils::GetRandomItemFromList(movements, lastMovement);
    graphic->Play(lastMovement);
}

void TitlePet::LookAtPlayButton() {
    graphic->Play(look);
}

void TitlePet::Cheer(float delay) {
    engine::Tween::Call(this, delay, [this] { graphic->Play(cheer); });
}

}  // namespace Intro
