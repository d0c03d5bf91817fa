#pragma once

#include "game/HubArea/Decorations/PlayfulDecoration.h"
#include "game/Sound/Data/HubSound.h"

namespace HubArea::Decorations {

/// The ball among the hub's decorations. Pets play with it: at every other tap it flies from head to head of
/// those around it and back to its place. In between, or when it is alone, it shows a trick. A new one calls
/// the pets.
class Ball : public PlayfulDecoration {
public:
    void Introduce() override;

    FIELDS(Ball, PlayfulDecoration, soundsPack)

private:
    void PlayTapEffect() override;
    void Play() override;

    /// The nearest pets that have time.
    void ChoosePlayers(float reach);
    void LetPlayersGo();
    /// False when nobody around has time.
    bool TryBeginGame();
    engine::Routine CallPlayers();
    engine::Routine PlayGame();

    engine::AssetRef<Sound::HubSoundsPackData> soundsPack;

    std::vector<engine::Ref<CharControllerBase>> players;  // they wait for it
    engine::RoutineHandle game;
    bool isTrickNext = false;
};

}  // namespace HubArea::Decorations
