#pragma once

#include <string_view>

#include "tools/soundmaker/Recipe.h"
#include "tools/soundmaker/Source.h"

namespace SoundMaker {

/// The voice of a pet: it says or sings one syllable such as "mo", "wai" or "nyam" on each note. The
/// overtones of the voice are shaped by a mouth that moves from letter to letter.
class PetVoice : public Source {
public:
    /// A small head has a bright voice; breath makes it soft; gentle takes the edge off.
    static PetVoice Read(const Recipe& recipe);

    /// Whether the voice knows all its letters.
    static bool CanSay(std::string_view word);

    Samples Make(const Tone& tone, Random& random) const override;
    double RingTime(double) const override { return FOR_EVER; }

private:
    double size = 1;
    double breath = 0.05;
    double gentleness = 1;
};

}  // namespace SoundMaker
