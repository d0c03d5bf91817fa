#pragma once

#include "engine/skeleton/SkeletonGraphic.h"

namespace Intro {

/// One of the pets that greet the player. It goes through its movements, never the same twice in a row.
class TitlePet : public engine::Component {
public:
    /// Begins its next movement when the last one is over.
    void UpdateManually();

    /// What all do together now and then.
    void LookAtPlayButton();
    void Cheer(float delay);

    FIELDS(TitlePet, engine::Component, graphic, movements, look, cheer)

private:
    engine::Ref<engine::SkeletonGraphic> graphic;
    std::vector<std::string> movements;  // by their names, two or more
    std::string look;                    // towards the Play button
    std::string cheer;

    std::string lastMovement;
};

}  // namespace Intro
