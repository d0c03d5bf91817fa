#pragma once

#include <vector>

#include "tools/soundmaker/Instrument.h"

namespace SoundMaker {

/// What one player plays, and where in the room he stands.
struct Track {
    const Instrument* instrument = nullptr;
    std::vector<Note> notes;
    double volume = 1;
    /// From -1 for the left to 1 for the right.
    double pan = 0;
    /// How much of the sound comes back from the walls, and as an echo.
    double room = 0;
    double echo = 0;
};

/// Everything that a recipe tells, ready to be played: a single sound or a whole piece of music.
struct Piece {
    std::vector<Track> tracks;
    /// Music is stereo and stays in the background.
    bool isMusic = false;
    /// A looping piece has exactly its length in seconds; what rings on then sounds over its beginning.
    bool isLooping = false;
    double length = 0;
    /// In decibels, for what must be softer or louder than others of its sort.
    double level = 0;
    double roomSeconds = 0.8;
    double echoSeconds = 0.3;
};

/// Reads a recipe with "sounds", whose notes stand at seconds, or with "tracks", whose notes stand in bars.
Piece ReadPiece(const Recipe& recipe, Instruments& instruments);

}  // namespace SoundMaker
