#pragma once

#include "tools/soundmaker/Recipe.h"
#include "tools/soundmaker/Source.h"

namespace SoundMaker {

/// A body that is struck or plucked and then left alone: bars, bells, drums and strings. It swings in several
/// ways at once, each with its own pitch, strength and time to die away.
class Modes : public Source {
public:
    struct Mode {
        /// Compared with the note's own pitch.
        double ratio;
        double level;
        /// Until it can't be heard any more, for a note in the middle; higher notes are shorter.
        double seconds;
    };

    explicit Modes(std::vector<Mode> modes) : modes(std::move(modes)) {}

    /// Reads a list of [ratio, level, seconds].
    static Modes Read(const Recipe& recipe);

    /// Reads a string: where it is plucked, how long it sounds and how dull it is.
    static Modes ReadString(const Recipe& recipe);

    Samples Make(const Tone& tone, Random& random) const override;
    double RingTime(double hertz) const override;

private:
    std::vector<Mode> modes;
};

}  // namespace SoundMaker
