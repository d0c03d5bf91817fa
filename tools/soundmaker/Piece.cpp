/*
 * Turns a recipe into a Piece in one of two ways. A recipe with "tracks" goes whole to Score; any
 * other must have "sounds", and each of those becomes one Track whose notes stand at plain
 * seconds. What is wrong in the recipe comes out as a RecipeError, so the caller gets no half-read
 * piece.
 */
#include "tools/soundmaker/Piece.h"

#include "tools/soundmaker/NoteWord.h"
#include "tools/soundmaker/Score.h"

namespace SoundMaker {

namespace {

/// Notes such as "C5 E5@0.1 G5@0.2", each with the second at which it starts.
std::vector<Note> ReadTimedNotes(const Recipe& recipe, const Instrument& instrument) {
    const double length = recipe.Number("length", 0.2);
    const SyllableList syllables(recipe);
    std::vector<Note> notes;
    size_t count = 0;
    ForEachWord(recipe.Text("notes", "x"), [&](std::string_view word) {
        const size_t at = word.find('@');
        const std::optional<double> start =
            at == std::string_view::npos ? std::optional(0.0) : ParseNumber(word.substr(at + 1));
        const std::optional<NoteWord> note = NoteWord::Parse(word.substr(0, at));
        // There are no chords here and Pitches gets nullptr for one, so a word that needs a chord
        // must be refused first.
        if (!note || !start || *start < 0 || note->IsFromChord()) {
            recipe.Member("notes").Fail("\"" + std::string(word) + "\" is no note");
        }
        for (const double pitch : note->Pitches(instrument.Middle(), 0, nullptr)) {
            notes.push_back({*start, length, pitch, note->volume, syllables[count]});
        }
        // Counts words, not pitches, so all pitches of one word share a syllable.
        ++count;
    });
    return notes;
}

}  // namespace

Piece ReadPiece(const Recipe& recipe, Instruments& instruments) {
    if (recipe.Has("tracks")) {
        return Score(recipe, instruments).Read();
    }
    recipe.AllowOnly({"sounds", "level", "loopSeconds", "roomSeconds"});
    Piece piece;
    piece.level = recipe.Number("level", piece.level);
    piece.isLooping = recipe.Has("loopSeconds");
    // Has must be asked first: the fallback 0 is not above 0, so Positive would complain about a
    // missing member.
    piece.length = piece.isLooping ? recipe.Positive("loopSeconds", 0) : 0;
    piece.roomSeconds = recipe.Positive("roomSeconds", piece.roomSeconds);
    for (const Recipe& sound : recipe.Member("sounds").Items()) {
        sound.AllowOnly({"play", "notes", "length", "words", "volume", "room"});
        Track track;
        // Only the address is kept, so the instrument must outlive the piece.
        track.instrument = &instruments.Find(sound.Member("play"));
        track.notes = ReadTimedNotes(sound, *track.instrument);
        track.volume = sound.Number("volume", track.volume);
        track.room = sound.Number("room", track.room);
        piece.tracks.push_back(std::move(track));
    }
    return piece;
}

}  // namespace SoundMaker
