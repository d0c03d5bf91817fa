#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "tools/soundmaker/Pitch.h"
#include "tools/soundmaker/Recipe.h"

namespace SoundMaker {

/// One word of the note notation: a note ("C5"), several at once ("C5+E5"), the instrument's middle note
/// ("x"), tones of the current chord counted from below ("135"), or its root ("r"), fifth ("f") and upper
/// root ("o") for a bass. A "!" behind it makes it louder, a "," softer and a "^" strums it upwards.
class NoteWord {
public:
    static std::optional<NoteWord> Parse(std::string_view word);

    bool IsFromChord() const { return !chordTones.empty(); }

    /// Chord tones are taken from the lowest one that is not below the given pitch.
    std::vector<double> Pitches(double middle, double lowest, const Chord* chord) const;

    double volume = 1;
    bool isUpstroke = false;

private:
    /// None stands for the instrument's middle note.
    std::vector<std::optional<double>> notes;
    std::string chordTones;
};

/// The syllables of a song or of a pet's talk, one for each note and then from the start again.
class SyllableList {
public:
    explicit SyllableList(const Recipe& track);

    std::string operator[](size_t note) const { return syllables[note % syllables.size()]; }

private:
    std::vector<std::string> syllables;
};

}  // namespace SoundMaker
