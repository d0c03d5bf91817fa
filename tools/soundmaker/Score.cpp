/*
 * Turns written music into tracks whose notes have a start and a length in seconds. ReadSections
 * must run first: it lays the sections end to end, puts every chord at its beat and collects the
 * member names that ReadTrack then allows. ReadTrack repeats a pattern through each section, and
 * Play turns each word into notes, with the chord sounding at that beat. Positions are counted in
 * beats until SecondsAt converts them. Read adds to the fields without clearing them, so a Score
 * is good for one reading.
 */
#include "tools/soundmaker/Score.h"

#include <algorithm>
#include <cmath>

namespace SoundMaker {

namespace {

constexpr const char* EVERYWHERE = "all";

/// "A" for "A2".
std::string WithoutNumber(const std::string& section) {
    return section.substr(0, section.find_first_of("0123456789"));
}

}  // namespace

// The recipe is copied but the instruments are only referred to, so they must outlive the Score.
// Tempo is in beats per minute: 120 gives 0.5 seconds for a beat.
Score::Score(const Recipe& recipe, Instruments& instruments)
    : recipe(recipe),
      instruments(instruments),
      beatsInBar(recipe.Positive("beats", 4)),
      secondsOfBeat(60 / recipe.Positive("tempo", 120)),
      swing(recipe.Number("swing", 0.5)) {
    recipe.AllowOnly({"tempo", "beats", "swing", "order", "chords", "tracks", "music", "once", "level",
                      "roomSeconds", "echoBeats"});
}

Piece Score::Read() {
    ReadSections();
    Piece piece;
    piece.isMusic = recipe.Flag("music");
    piece.isLooping = !recipe.Flag("once");
    // The order's beats in seconds: 16 beats at tempo 120 last 8 seconds. Swing moves nothing on a
    // whole beat.
    piece.length = length * secondsOfBeat;
    piece.level = recipe.Number("level", piece.level);
    piece.roomSeconds = recipe.Positive("roomSeconds", 1.2);
    piece.echoSeconds = recipe.Positive("echoBeats", 0.75) * secondsOfBeat;
    const Recipe tracks = recipe.Member("tracks");
    for (const std::string& name : tracks.Names()) {
        piece.tracks.push_back(ReadTrack(tracks.Member(name)));
    }
    return piece;
}

std::optional<Pattern> Score::PatternOf(const Recipe& owner, const std::string& section) const {
    // For "A2" the search goes from "A2" to "A" to "all", and the first one present wins.
    std::string name = owner.Has(section) ? section : WithoutNumber(section);
    if (!owner.Has(name)) {
        name = EVERYWHERE;
    }
    if (!owner.Has(name)) {
        return std::nullopt;
    }
    const Recipe member = owner.Member(name);
    std::string text;
    for (const Recipe& line : member.IsList() ? member.Items() : std::vector{member}) {
        text += line.Text() + "|";
    }
    try {
        const Pattern pattern(text, beatsInBar);
        // A pattern without length counts as none. ReadTrack steps forward by this length, so 0
        // would keep its loop from ending.
        return pattern.Beats() > 0 ? std::optional(pattern) : std::nullopt;
    } catch (const PatternError& error) {
        member.Fail(error.what());
    }
}

void Score::ReadSections() {
    const Recipe written = recipe.Member("chords");
    // These names are what a track may have besides its settings; duplicates do no harm, as the
    // list is only searched.
    names.emplace_back(EVERYWHERE);
    ForEachWord(recipe.Text("order", "A"), [&](std::string_view word) {
        const std::string name(word);
        const std::optional<Pattern> pattern = PatternOf(written, name);
        if (!pattern) {
            written.Fail("section \"" + name + "\" is missing");
        }
        for (const Pattern::Step& step : pattern->Steps()) {
            const std::optional<Chord> chord = ParseChord(step.word);
            if (!chord) {
                written.Fail("there is no chord \"" + step.word + "\"");
            }
            // Steps count from the start of their section: after a first section of 16 beats, a
            // chord at beat 4 of the next is stored at 20. So the length may grow only after this
            // loop.
            chords.emplace(length + step.start, *chord);
        }
        sections.push_back({name, length, pattern->Beats()});
        names.push_back(name);
        names.push_back(WithoutNumber(name));
        length += pattern->Beats();
    });
}

Score::Manner::Manner(const Recipe& track, uint64_t seed)
    : touch(track.Number("touch", 0.95)), strum(track.Number("strum", 0)), syllables(track), hand(seed) {
    const std::optional<double> from = ParseNote(track.Text("from", "C4"));
    if (!from) {
        track.Member("from").Fail("a note is wanted here");
    }
    lowest = *from;
}

Track Score::ReadTrack(const Recipe& written) {
    written.AllowOnly({"play", "volume", "pan", "room", "echo", "from", "strum", "touch", "words"}, names);
    Track track;
    track.instrument = &instruments.Find(written.Member("play"));
    track.volume = written.Number("volume", track.volume);
    track.pan = written.Number("pan", track.pan);
    track.room = written.Number("room", 0.15);
    track.echo = written.Number("echo", track.echo);
    // Each track has its own seed, 1 for the first, so players are uneven in different ways and a
    // track added at the end leaves the earlier ones as they were.
    Manner manner(written, ++tracksRead);
    for (const Section& section : sections) {
        const std::optional<Pattern> pattern = PatternOf(written, section.name);
        if (!pattern) {
            // The track is silent in this section.
            continue;
        }
        CheckLength(written, *pattern, section);
        // A pattern of 4 beats in a section of 16 starts at 0, 4, 8 and 12. CheckLength has made
        // sure that the last round ends with the section.
        for (double start = 0; start < section.length; start += pattern->Beats()) {
            for (const Pattern::Step& step : pattern->Steps()) {
                const std::optional<NoteWord> word = NoteWord::Parse(step.word);
                if (!word) {
                    written.Fail("\"" + step.word + "\" in section \"" + section.name + "\" is no note");
                }
                Play(*word, section.start + start + step.start, step.length, manner, track);
            }
        }
    }
    return track;
}

void Score::CheckLength(const Recipe& track, const Pattern& pattern, const Section& section) const {
    // Also catches a pattern longer than its section, as 8 beats modulo 16 leave 8.
    if (std::fmod(section.length, pattern.Beats()) != 0) {
        const auto bars = [&](double beats) { return std::to_string(std::lround(beats / beatsInBar)); };
        track.Fail(bars(pattern.Beats()) + " bars don't fit into the " + bars(section.length) +
                   " of section \"" + section.name + "\"");
    }
}

void Score::Play(const NoteWord& word, double beat, double beats, Manner& manner, Track& track) const {
    constexpr double LATEST_SECONDS = 0.008;
    constexpr double UNEVENNESS = 0.08;
    // The chord is looked up at the written beat, not at the slightly late start, which could
    // otherwise fall under the next chord.
    std::vector<double> pitches = word.Pitches(track.instrument->Middle(), manner.lowest, &ChordAt(beat));
    if (word.isUpstroke) {
        std::reverse(pitches.begin(), pitches.end());
    }
    // Up to 8 milliseconds late but not early, so no note starts before the piece does. The hand
    // is asked twice for each word; another call would change all that follows in the track.
    double start = SecondsAt(beat) + LATEST_SECONDS * std::abs(manner.hand.Noise());
    // Both ends go through the swing. With swing 0.6 and tempo 120, the first half of a beat lasts
    // 0.3 seconds and the second 0.2, each then shortened by the touch.
    const double seconds = manner.touch * (SecondsAt(beat + beats) - SecondsAt(beat));
    const double volume = word.volume * (1 + UNEVENNESS * manner.hand.Noise());
    for (const double pitch : pitches) {
        track.notes.push_back({start, seconds, pitch, volume, manner.syllables[manner.notesPlayed]});
        // With a strum of 0.02, three notes start at 0, 0.02 and 0.04 seconds after the first; an
        // upstroke has turned their order around above.
        start += manner.strum;
    }
    ++manner.notesPlayed;
}

const Chord& Score::ChordAt(double beat) const {
    constexpr double ROUNDING = 0.001;
    // Finds the first chord after the beat and goes back one. Beats that are sums of fractions can
    // end up just below a chord change, so 3.99999 must still find the chord at 4. Before the
    // first chord, the first one counts.
    const auto next = chords.upper_bound(beat + ROUNDING);
    return next == chords.begin() ? next->second : std::prev(next)->second;
}

double Score::SecondsAt(double beat) const {
    const double whole = std::floor(beat);
    const double part = beat - whole;
    // Stretches the first half of the beat to the swing's share and squeezes the second into the
    // rest; 0.5 changes nothing. With 0.6, beat 2.5 moves to 2.6 and 2.75 to 2.8, while whole
    // beats stay in place.
    const double swung = part < 0.5 ? part * 2 * swing : swing + (part - 0.5) * 2 * (1 - swing);
    return (whole + swung) * secondsOfBeat;
}

}  // namespace SoundMaker
