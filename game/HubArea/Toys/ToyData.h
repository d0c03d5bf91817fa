#pragma once

#include "engine/content/Template.h"
#include "engine/skeleton/SkeletonData.h"
#include "game/Enums/EnumsFwd.h"
#include "game/HubArea/Data/HubObjectDataBase.h"
#include "game/Sound/Clip.h"

namespace HubArea::Toys {

struct DebutSound {
    float second = 0;  // of the act
    Sound::Clip clip;

    FIELDS(DebutSound, engine::NoBase, second, clip)
};

/// What a toy shows of itself: a new one while its name is read, which takes two and a half seconds, and an
/// empty one when it is tapped.
struct Debut {
    std::string movement = "Idle";  // of its skeleton
    float start = 0;                // the second at which that begins
    std::vector<DebutSound> sounds;
    Sound::Clip music;  // goes on as long as the show, in step with the area's music

    FIELDS(Debut, engine::NoBase, movement, start, sounds, music)
};

/// A toy of an area, and how its gift box is wrapped until the player has it.
class ToyData : public HubObjectDataBase<Enums::ToyType> {
public:
    engine::AssetRef<engine::Template> toyTemplate;  // with a ToyBase
    std::string pattern;
    std::string bow;
    std::string color;

    // How the player is told that he has it: its name, and its skeleton.
    std::string name;
    engine::AssetRef<engine::SkeletonData> skeleton;
    std::string skin;
    Debut debut;
    std::vector<Debut> jokes;  // an empty one tells them after its debut, one for each tap

    FIELDS(ToyData, HubObjectDataBase<Enums::ToyType>, toyTemplate, pattern, bow, color, name, skeleton, skin,
           debut, jokes)
};

}  // namespace HubArea::Toys
