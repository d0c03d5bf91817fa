#pragma once

#include "engine/interface/PointerEvent.h"
#include "engine/interface/Text.h"
#include "engine/skeleton/SkeletonRenderer.h"
#include "game/Map/IslandEdge.h"
#include "game/Shared/Data/CharactersData.h"
#include "game/Sound/Data/CharacterSounds.h"

namespace Map {

using Enums::HubAreaType;

/// The pets of an area that still sleeps, who have no time to sleep. Whenever the player comes to their
/// island or touches one, all of them have another joke for him, and who was touched tells its name. While he
/// is next door, one of them comes half way to call him over.
class Sleepover : public engine::Component, public engine::PointerDownHandler {
public:
    /// He has tapped what he sees of their island from next door.
    engine::Event<void(HubAreaType area)> Followed;

    /// He can see the map now. When he is next door, who calls him over comes to him first.
    void GreetPlayer();

    FIELDS(Sleepover, engine::Component, area, characters, pets, places, caller, halfWay, edge, meanwhile,
           invitation, greeting, jokes, farewell, name, sound, soundsPack)

protected:
    void OnStarted() override;
    void Update() override;

private:
    float WayToPlayer() const;
    void ComeHalfWay();
    void GoHome();
    void OnPointerDown(engine::PointerEvent& event) override;
    bool IsInTheMiddleOfAJoke() const;
    void TellNextJoke();
    void PlayTogether(const std::string& movement);
    void TellNameOf(size_t pet);

    HubAreaType area{};
    engine::AssetRef<Shared::CharactersData> characters;
    std::vector<engine::Ref<engine::SkeletonRenderer>> pets;  // one for each kind of the area
    std::vector<float> places;                                // of the pets, from the middle to the right
    size_t caller = 0;                                        // which of them calls the player over
    engine::Vec2 halfWay{0};                                  // and where it stands then
    engine::Ref<IslandEdge> edge;                             // with the caller before it
    std::string meanwhile;                                    // movements, by their names
    std::string invitation;
    std::string greeting;            // comes before the invitation
    std::vector<std::string> jokes;  // in turn, also from visit to visit
    std::string farewell;            // when their area wakes up
    engine::Ref<engine::Text> name;  // stands below who was touched
    Sound::CharacterSounds sound{};
    engine::AssetRef<Sound::CharacterSoundsPackData> soundsPack;

    bool isVisited = false;
};

}  // namespace Map
