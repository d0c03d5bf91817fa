#pragma once

#include "game/Enums/HubAreaType.h"
#include "game/Enums/Scene.h"
#include "game/Sound/SoundsPackDataBase.h"

namespace Sound {

/// What plays in the background of a scene or an area: its music, and one of its ambiences by chance.
template <class Key>
class SoundtrackDataBase : public engine::DataAsset {
public:
    Key Type() const { return type; }
    const Clip& Soundtrack() const { return soundtrack; }
    const std::vector<Clip>& Ambience() const { return ambience; }

    FIELDS(SoundtrackDataBase, engine::DataAsset, type, soundtrack, ambience)

private:
    Key type{};
    Clip soundtrack;
    std::vector<Clip> ambience;
};

/// Of the title and the map.
class SceneSoundtrackData : public SoundtrackDataBase<Enums::Scene> {
public:
    FIELDS(SceneSoundtrackData, SoundtrackDataBase<Enums::Scene>)
};

/// Of a hub area, with a second layer for its parties.
class HubSoundtrackData : public SoundtrackDataBase<Enums::Scene> {
public:
    const Clip& PartySoundtrack() const { return partySoundtrack; }

    FIELDS(HubSoundtrackData, SoundtrackDataBase<Enums::Scene>, partySoundtrack)

private:
    Clip partySoundtrack;
};

/// Of the claw game in an area.
class ClawGameSoundtrackData : public SoundtrackDataBase<Enums::HubAreaType> {
public:
    FIELDS(ClawGameSoundtrackData, SoundtrackDataBase<Enums::HubAreaType>)
};

}  // namespace Sound
