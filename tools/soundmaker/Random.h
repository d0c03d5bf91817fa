#pragma once

#include <cstdint>

namespace SoundMaker {

/// Chance for noise and for the small unevenness of a player's hand. The same seed gives the same numbers on
/// every machine, so a recipe always makes the same file.
class Random {
public:
    explicit Random(uint64_t seed) : state(seed * 2 + 1) {}

    /// A number from -1 to 1.
    double Noise() {
        state = state * 6364136223846793005u + 1442695040888963407u;
        return static_cast<double>(state >> 11) / static_cast<double>(uint64_t{1} << 52) - 1;
    }

private:
    uint64_t state;
};

}  // namespace SoundMaker
