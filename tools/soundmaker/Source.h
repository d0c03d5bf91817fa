#pragma once

#include <limits>
#include <string>
#include <vector>

#include "tools/soundmaker/Random.h"
#include "tools/soundmaker/Samples.h"

namespace SoundMaker {

constexpr double FOR_EVER = std::numeric_limits<double>::infinity();

/// One tone to be made: where its pitch is at every step, and how the player strikes it.
struct Tone {
    std::vector<double> hertz;
    size_t length = 0;
    double volume = 1;
    /// Where in its first swing a wave begins, from 0 to 1.
    double phase = 0;
    /// The syllable that is sung or said on it; only pets need one.
    std::string word;
};

/// Where the sound of a layer comes from, before it gets its shape in time and its filters.
class Source {
public:
    virtual ~Source() = default;

    virtual Samples Make(const Tone& tone, Random& random) const = 0;

    /// After so many seconds nothing is left of a tone that starts at the given pitch.
    virtual double RingTime(double hertz) const = 0;
};

}  // namespace SoundMaker
