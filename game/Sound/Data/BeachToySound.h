/*
 * Names the sounds of the beach toys and gives them a pack type; the functions in Sounds.h look an
 * id up in such a pack and pick one of its clips.
 */
#pragma once

#include "game/Sound/SoundsPackDataBase.h"

namespace Sound {

enum class BeachToySound {
    HammockJump = 0,
    Slide = 1,
    VolleyballHit = 2,
    FlowerPoolJump = 3,
    SlideJump = 4,
    HammockTransitionToSit = 5,
    HammockTransitionToDefault = 6,
    VolleyballInteractionStart = 7,
    VolleyballInteractionEnd = 8
};
ENUM_NAMES(BeachToySound, HammockJump, Slide, VolleyballHit, FlowerPoolJump, SlideJump,
           HammockTransitionToSit, HammockTransitionToDefault, VolleyballInteractionStart,
           VolleyballInteractionEnd)

/// Sounds of the toys of the Beach.
class BeachToysSoundsPackData : public SoundsPackDataBase<BeachToySound> {
public:
    BeachToysSoundsPackData() : SoundsPackDataBase("Quillbay.Sound.Data.BeachToySound") {}

    // Adds no fields of its own, so all the data lies in the base.
    FIELDS(BeachToysSoundsPackData, SoundsPackDataBase<BeachToySound>)
};

}  // namespace Sound
