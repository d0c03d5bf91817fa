#pragma once

#include "engine/interface/PointerEvent.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "game/Sound/Data/CharacterSounds.h"

namespace Intro {

/// One of the pets that greet the player. It goes through its movements, never the same twice in a row, and
/// jumps with a cry when it is touched.
class TitlePet : public engine::Component, public engine::PointerDownHandler {
public:
    /// Begins its next movement when the last one is over.
    void UpdateManually();

    /// What all do together now and then.
    void LookAtPlayButton();
    void Cheer(float delay);

    FIELDS(TitlePet, engine::Component, graphic, movements, look, cheer, touchSound, soundsPack)

private:
    void OnPointerDown(engine::PointerEvent& event) override;

    engine::Ref<engine::SkeletonGraphic> graphic;
    std::vector<std::string> movements;  // by their names, two or more
    std::string look;                    // towards the Play button
    std::string cheer;                   // also its answer to a touch
    Sound::CharacterSounds touchSound{};
    engine::AssetRef<Sound::CharacterSoundsPackData> soundsPack;

    std::string lastMovement;
};

}  // namespace Intro
