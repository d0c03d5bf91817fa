/*
 * Turns the names of notes and chords into numbers, and pitches into hertz and back. Both parsers
 * let TakeName cut the letter off the front and then judge what is left. A note keeps its octave,
 * while a chord is folded into names from 0 to 11, which Above and Chord::Tone lift back to real
 * pitches.
 */
#include "tools/soundmaker/Pitch.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <string>

namespace SoundMaker {

namespace {

constexpr double CONCERT_PITCH = 69;
constexpr double CONCERT_HERTZ = 440;
constexpr int OCTAVE = 12;

// Semitones above the root, looked up by the whole text after the root.
const std::map<std::string_view, std::vector<int>> CHORD_KINDS = {
    {"", {0, 4, 7}},          {"m", {0, 3, 7}},        {"7", {0, 4, 7, 10}},   {"maj7", {0, 4, 7, 11}},
    {"m7", {0, 3, 7, 10}},    {"6", {0, 4, 7, 9}},     {"m6", {0, 3, 7, 9}},   {"9", {0, 2, 4, 7, 10}},
    {"add9", {0, 2, 4, 7}},   {"madd9", {0, 2, 3, 7}}, {"sus2", {0, 2, 7}},    {"sus4", {0, 5, 7}},
    {"7sus4", {0, 5, 7, 10}}, {"dim", {0, 3, 6}},      {"dim7", {0, 3, 6, 9}}, {"m7b5", {0, 3, 6, 10}},
    {"aug", {0, 4, 8}},       {"5", {0, 7}},
};

/// Takes the letter with its sharp or flat off the front of the text.
std::optional<int> TakeName(std::string_view& text) {
    // A letter's place in this text is its semitone above C, such as 5 for F. The gaps are black
    // keys, so a space in the input must be ruled out before the search.
    constexpr std::string_view LETTERS = "C D EF G A B";
    const size_t name = text.empty() || text[0] == ' ' ? std::string_view::npos : LETTERS.find(text[0]);
    if (name == std::string_view::npos) {
        return std::nullopt;
    }
    text.remove_prefix(1);
    // Not folded into the octave: "Cb" gives -1 and "B#" gives 12, so that ParseNote puts "Cb4" at
    // 59, right below "C4".
    int result = static_cast<int>(name);
    if (!text.empty() && (text[0] == '#' || text[0] == 'b')) {
        result += text[0] == '#' ? 1 : -1;
        text.remove_prefix(1);
    }
    return result;
}

int WithinOctave(int name) {
    // In C++ the remainder of a negative number is negative: -1 gives -1, and only the added
    // octave makes it 11.
    return (name % OCTAVE + OCTAVE) % OCTAVE;
}

}  // namespace

double ToHertz(double pitch) {
    return CONCERT_HERTZ * std::exp2((pitch - CONCERT_PITCH) / OCTAVE);
}

double FromHertz(double hertz) {
    return CONCERT_PITCH + OCTAVE * std::log2(hertz / CONCERT_HERTZ);
}

std::optional<double> ParseNote(std::string_view text) {
    const std::optional<int> name = TakeName(text);
    if (!name || text.size() != 1 || text[0] < '0' || text[0] > '9') {
        return std::nullopt;
    }
    // "C4" gives (4 + 1) * 12 + 0 = 60.
    return (text[0] - '0' + 1) * OCTAVE + *name;
}

std::optional<Chord> ParseChord(std::string_view text) {
    const std::optional<int> root = TakeName(text);
    const size_t slash = text.find('/');
    const auto kind = CHORD_KINDS.find(text.substr(0, slash));
    if (!root || kind == CHORD_KINDS.end()) {
        return std::nullopt;
    }
    Chord chord{WithinOctave(*root), WithinOctave(*root), {}};
    for (const int interval : kind->second) {
        // "Am7" has root 9, so 9, 12, 16 and 19 become 9, 0, 4 and 7.
        chord.tones.push_back(WithinOctave(*root + interval));
    }
    std::sort(chord.tones.begin(), chord.tones.end());
    if (slash != std::string_view::npos) {
        text.remove_prefix(slash + 1);
        const std::optional<int> bass = TakeName(text);
        if (!bass || !text.empty()) {
            return std::nullopt;
        }
        chord.bass = WithinOctave(*bass);
    }
    return chord;
}

double Above(double lowest, int name) {
    const int start = static_cast<int>(std::ceil(lowest));
    return start + WithinOctave(name - start);
}

double Chord::Tone(int number, double lowest) const {
    // Lifting can change the order, hence the second sort. For C major from 64 the tones 0, 4, 7
    // become 72, 64, 67, sorted 64, 67, 72; number 4 wraps around to 64 + 12 = 76. Numbers start
    // at 1, and the chord must have tones.
    std::vector<double> octave;
    for (const int tone : tones) {
        octave.push_back(Above(lowest, tone));
    }
    std::sort(octave.begin(), octave.end());
    const size_t index = static_cast<size_t>(number - 1);
    return octave[index % octave.size()] + OCTAVE * static_cast<double>(index / octave.size());
}

}  // namespace SoundMaker
