#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/skeleton/SkeletonRenderer.h"
#include "game/ClawMinigame/Items/ItemBase.h"
#include "game/Sound/Data/CharacterSounds.h"

namespace ClawMinigame {

/// What those who watch the claw feel, from the dullest catch to the best. Each is an animation of theirs.
enum class Mood { Watch, Suspense, Nothing, SmallCatch, Catch, Treasure, Farewell, Blast };
ENUM_NAMES(Mood, Watch, Suspense, Nothing, SmallCatch, Catch, Treasure, Farewell, Blast)

/// Those who look in at the windows behind the prizes and feel with the player. The game manager tells them
/// how a grab goes.
class Audience : public engine::Component {
public:
    /// At the beginning of a visit everybody comes in a way of his own, and in another one the next time.
    void Arrive();
    /// The machine is full of new prizes.
    void Celebrate() { Show(Mood::Treasure); }

    // ---- A grab

    void HoldBreath();
    /// The claw has touched this. A balloon bursts, and blows everybody back.
    void Notice(const ItemBase& item);
    /// The claw is on its way up: what it holds can be seen. Without anything they go on hoping.
    void SeeWhatComes();
    void SeeWhatWasWon(bool isAnything);
    /// The last turn is over. What it brought is admired first, and who has to console the player does that.
    void WaveGoodbye();

    FIELDS(Audience, engine::Component, spectators, arrivals, treasures, sounds, soundsPack)

private:
    Mood Rate(const ItemBase& item) const;
    /// Nobody looks while a bang blows him back.
    void Show(Mood mood);

    std::vector<engine::Ref<engine::SkeletonRenderer>> spectators;
    std::vector<std::string> arrivals;   // animations
    std::vector<std::string> treasures;  // keys of items that come seldom
    engine::OrderedMap<Mood, Sound::CharacterSounds> sounds;
    engine::AssetRef<Sound::CharacterSoundsPackData> soundsPack;

    double blastEnd = 0;     // when a bang has let go of them
    bool isWaiting = false;  // for what the claw brings
    Mood best = Mood::Nothing;
};

}  // namespace ClawMinigame
