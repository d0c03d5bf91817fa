#pragma once

#include <map>

#include "tools/soundmaker/NoteWord.h"
#include "tools/soundmaker/Pattern.h"
#include "tools/soundmaker/Piece.h"

namespace SoundMaker {

/// Reads music: sections with chords, and tracks with a pattern for each section that they play in. A section
/// "A2" is like "A" in every track that has nothing of its own for it.
class Score {
public:
    Score(const Recipe& recipe, Instruments& instruments);

    Piece Read();

private:
    struct Section {
        std::string name;
        /// In beats, like the length.
        double start;
        double length;
    };

    /// How a player treats what is written.
    struct Manner {
        explicit Manner(const Recipe& track, uint64_t seed);

        /// Chord tones are taken from here upwards.
        double lowest;
        /// How much of a note's length it sounds, and the seconds between the notes of a chord.
        double touch;
        double strum;
        SyllableList syllables;
        size_t notesPlayed = 0;
        Random hand;
    };

    /// A track's or the chords' own text for a section; none when it has nothing there.
    std::optional<Pattern> PatternOf(const Recipe& owner, const std::string& section) const;
    void ReadSections();
    Track ReadTrack(const Recipe& recipe);
    void CheckLength(const Recipe& track, const Pattern& pattern, const Section& section) const;
    void Play(const NoteWord& word, double beat, double beats, Manner& manner, Track& track) const;
    const Chord& ChordAt(double beat) const;
    /// Off-beats come a little late when the music swings.
    double SecondsAt(double beat) const;

    Recipe recipe;
    Instruments& instruments;
    double beatsInBar;
    double secondsOfBeat;
    double swing;
    std::vector<std::string> names;
    std::vector<Section> sections;
    std::map<double, Chord> chords;
    /// In beats.
    double length = 0;
    uint64_t tracksRead = 0;
};

}  // namespace SoundMaker
