#pragma once

#include <optional>
#include <string_view>
#include <vector>

/// Notes and chords by their names. A pitch is counted in semitones, with 60 for the middle C ("C4"), so that
/// intervals are plain differences.
namespace SoundMaker {

double ToHertz(double pitch);
double FromHertz(double hertz);

/// "C4", "F#3" or "Bb5"; none for any other text.
std::optional<double> ParseNote(std::string_view name);

/// A chord such as "C", "Am7" or "F/C", as semitones above the C that lies below.
struct Chord {
    int bass = 0;
    int root = 0;
    std::vector<int> tones;

    /// The chord's tone with that number, counted upwards from the lowest one that is not below the given
    /// pitch.
    double Tone(int number, double lowest) const;
};

std::optional<Chord> ParseChord(std::string_view name);

/// The first pitch of that name (0 for every C) that is not below the given one.
double Above(double lowest, int name);

}  // namespace SoundMaker
