/*
 * Reads a word of the note notation and later turns it into pitches. Parse fills either the fixed
 * notes or the chord tones, never both, and Pitches goes through both lists, so one of them adds
 * nothing. The syllables are checked when they are read, before any voice has to sing them.
 */
#include "tools/soundmaker/NoteWord.h"

#include "tools/soundmaker/PetVoice.h"

namespace SoundMaker {

std::optional<NoteWord> NoteWord::Parse(std::string_view word) {
    constexpr double LOUDER = 1.35;
    constexpr double SOFTER = 0.6;
    NoteWord result;
    // The marks must go first, or "r!" would not be recognised as a root. They add up: "C5!!" has
    // a volume of 1.35 * 1.35, about 1.82.
    for (; !word.empty() && std::string_view("!,^").find(word.back()) != std::string_view::npos;
         word.remove_suffix(1)) {
        result.volume *= word.back() == '!' ? LOUDER : word.back() == ',' ? SOFTER : 1;
        result.isUpstroke = result.isUpstroke || word.back() == '^';
    }
    if (word == "r" || word == "f" || word == "o" ||
        (!word.empty() && word.find_first_not_of("123456789") == std::string_view::npos)) {
        result.chordTones = word;
        return result;
    }
    while (!word.empty()) {
        const std::string_view name = word.substr(0, word.find('+'));
        const std::optional<double> note = ParseNote(name);
        if (!note && name != "x") {
            return std::nullopt;
        }
        result.notes.push_back(note);
        // Takes the "+" away together with the name; the last name has none behind it, hence the
        // limit.
        word.remove_prefix(std::min(name.size() + 1, word.size()));
    }
    return result.notes.empty() ? std::nullopt : std::optional(result);
}

// The chord may be null only if the word isn't from a chord.
std::vector<double> NoteWord::Pitches(double middle, double lowest, const Chord* chord) const {
    constexpr int FIFTH = 7;
    constexpr int OCTAVE = 12;
    std::vector<double> pitches;
    for (const std::optional<double>& note : notes) {
        pitches.push_back(note.value_or(middle));
    }
    for (const char tone : chordTones) {
        if (tone == 'r') {
            pitches.push_back(Above(lowest, chord->bass));
        } else if (tone == 'o') {
            pitches.push_back(Above(lowest, chord->bass) + OCTAVE);
        } else if (tone == 'f') {
            // The fifth is counted from the root, but "r" and "o" from the bass, which matters
            // when a chord stands on another tone.
            pitches.push_back(Above(lowest, chord->root + FIFTH));
        } else {
            pitches.push_back(chord->Tone(tone - '0', lowest));
        }
    }
    return pitches;
}

SyllableList::SyllableList(const Recipe& track) {
    ForEachWord(track.Text("words", "a"), [&](std::string_view word) {
        if (!PetVoice::CanSay(word)) {
            track.Member("words").Fail("no pet can say \"" + std::string(word) + "\"");
        }
        syllables.emplace_back(word);
    });
    // The index operator takes the remainder by the number of syllables, so the list must not be
    // empty.
    if (syllables.empty()) {
        track.Member("words").Fail("at least one syllable is wanted here");
    }
}

}  // namespace SoundMaker
