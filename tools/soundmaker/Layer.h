#pragma once

#include <memory>
#include <optional>

#include "tools/soundmaker/Curve.h"
#include "tools/soundmaker/Filter.h"
#include "tools/soundmaker/Recipe.h"
#include "tools/soundmaker/Source.h"

namespace SoundMaker {

/// A note as it is played.
struct Note {
    /// In seconds, like the length.
    double start = 0;
    double length = 0;
    double pitch = 60;
    double volume = 1;
    std::string word;
};

/// One part of an instrument's sound: a source, how its pitch and level move from the start of a note on, and
/// its filters. What dies away by itself rings on after the note has ended, unless it is given a release.
class Layer {
public:
    explicit Layer(const Recipe& recipe);

    double Volume() const { return volume; }

    Samples Play(const Note& note, Random& random) const;

private:
    struct FilterPlace {
        Filter::Kind kind;
        Curve pitch;
        /// Whether the place is told as a multiple of the note.
        bool isFollowing;
    };

    /// A slow swinging of pitch or level.
    struct Swinging {
        double perSecond = 0;
        double depth = 0;
        /// The seconds in which it grows to its depth.
        double growing = 0;

        double At(double seconds) const;
    };

    void ReadSource(const Recipe& recipe);
    void ReadFilters(const Recipe& recipe);
    static Swinging ReadSwinging(const Recipe& recipe, const std::string& name);

    /// How long a note sounds that nobody stops.
    double RingTime(const Note& note) const;
    Samples Sound(const Note& note, size_t length, Random& random) const;
    Samples Filtered(Samples samples, const Note& note) const;
    /// What is struck harder sounds brighter, not only louder.
    Samples Touched(Samples samples, const Note& note) const;

    std::shared_ptr<const Source> source;
    std::optional<Curve> pitch;
    double interval = 0;
    Curve bend;
    Swinging vibrato;
    Swinging tremolo;
    Curve level;
    std::optional<double> release;
    std::vector<FilterPlace> filters;
    double sharpness = 0.7;
    int copies = 1;
    double detuning = 0;
    double volume = 1;
};

}  // namespace SoundMaker
