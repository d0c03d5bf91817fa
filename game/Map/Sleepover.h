#pragma once

#include "engine/skeleton/SkeletonRenderer.h"
#include "game/Enums/HubAreaType.h"
#include "game/Shared/Data/CharactersData.h"
#include "game/Sound/Data/CharacterSounds.h"

namespace Map {

using Enums::HubAreaType;

/// The pets of an area that still sleeps, who have no time to sleep. Whenever the player comes to their
/// island, all of them have another joke for him. While he is next door, one of them comes half way to call
/// him over.
class Sleepover : public engine::Component {
public:
    /// He can see the map now. When he is next door, who calls him over comes to him first.
    void GreetPlayer();

    FIELDS(Sleepover, engine::Component, area, characters, pets, places, caller, halfWay, meanwhile,
           invitation, greeting, jokes, farewell, sound, soundsPack)

protected:
    void OnStarted() override;
    void Update() override;

private:
    float WayToPlayer() const;
    void ComeHalfWay();
    void GoHome();
    void TellNextJoke();
    void PlayTogether(const std::string& movement);

    HubAreaType area{};
    engine::AssetRef<Shared::CharactersData> characters;
    std::vector<engine::Ref<engine::SkeletonRenderer>> pets;  // one for each kind of the area
    std::vector<float> places;                                // of the pets, from the middle to the right
    size_t caller = 0;                                        // which of them calls the player over
    engine::Vec2 halfWay{0};                                  // and where it stands then
    std::string meanwhile;                                    // movements, by their names
    std::string invitation;
    std::string greeting;            // comes before the invitation
    std::vector<std::string> jokes;  // in turn, also from visit to visit
    std::string farewell;            // when their area wakes up
    Sound::CharacterSounds sound{};
    engine::AssetRef<Sound::CharacterSoundsPackData> soundsPack;

    bool isVisited = false;
};

}  // namespace Map
