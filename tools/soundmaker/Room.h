#pragma once

#include "tools/soundmaker/Samples.h"

namespace SoundMaker {

/// The walls around the players: sound comes back from them many times, ever softer and duller. What comes
/// back is as loud as what went in, so a share of it is a plain volume.
class Room {
public:
    /// Until it is silent again.
    explicit Room(double seconds);

    Stereo Answer(const Samples& sound) const;

private:
    Stereo Reflect(const Samples& sound) const;

    double seconds;
    double gain = 1;
};

/// Throws the sound back and forth between left and right, at an even beat.
Stereo Echo(const Samples& sound, double seconds);

}  // namespace SoundMaker
