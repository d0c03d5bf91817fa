/*
 * Turns a piece into a finished stereo sound. The tracks are played into one sum, and two side
 * sums feed an echo and a room that the tracks share. Then a loop is folded to its length, music
 * is brightened or an effect made the same on both sides, and only then is the level set, because
 * those steps change it. What doesn't loop is trimmed after that, since its silence is judged at
 * the final level.
 */
#include "tools/soundmaker/Mixer.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "tools/soundmaker/Filter.h"
#include "tools/soundmaker/Loudness.h"
#include "tools/soundmaker/Room.h"

namespace SoundMaker {

namespace {

constexpr double HIGHEST_MUSIC_PEAK = -4;
constexpr double HIGHEST_EFFECT_PEAK = -7;  // music and other sounds lie below it
constexpr double EFFECT_LOUDNESS = -18;
constexpr double MUSIC_LOUDNESS = -26;

double FromDecibels(double decibels) {
    return std::pow(10, decibels / 20);
}

Stereo PlayTogether(const Piece& piece) {
    Stereo sum;
    Samples toRoom;
    Samples toEcho;
    uint64_t seed = 0;
    for (const Track& track : piece.tracks) {
        Samples played;
        Random random(++seed);
        for (const Note& note : track.notes) {
            Add(played, track.instrument->Play(note, random), 1, ToSamples(note.start));
        }
        // With pan 0 both sides get a factor of 1; with pan -1 the left gets 1.41 and the right
        // nothing. The squares of the two factors add up to 2 for any pan, so moving a track
        // sideways keeps its power.
        const double angle = (track.pan + 1) * std::numbers::pi / 4;
        Add(sum.left, played, track.volume * std::numbers::sqrt2 * std::cos(angle));
        Add(sum.right, played, track.volume * std::numbers::sqrt2 * std::sin(angle));
        Add(toRoom, played, track.volume * track.room);
        Add(toEcho, played, track.volume * track.echo);
    }
    for (const Stereo& answer : {Echo(toEcho, piece.echoSeconds), Room(piece.roomSeconds).Answer(toRoom)}) {
        Add(sum.left, answer.left, 1);
        Add(sum.right, answer.right, 1);
    }
    return sum;
}

/// Lays everything beyond the length over the beginning, where it will sound when the loop starts again.
Samples Closed(const Samples& samples, size_t length) {
    // With a length of 100, sample 130 is added to sample 30. The length must not be zero; samples
    // that are shorter are filled up with silence.
    Samples closed(length);
    for (size_t i = 0; i < samples.size(); ++i) {
        closed[i % length] += samples[i];
    }
    return closed;
}

void ToOneSide(Stereo& sound) {
    for (size_t i = 0; i < sound.left.size(); ++i) {
        sound.left[i] = sound.right[i] = (sound.left[i] + sound.right[i]) / 2;
    }
}

/// Gives music the shine that gets lost between its many soft layers.
void Brighten(Stereo& sound) {
    constexpr double SHINE_HERTZ = 2600;
    constexpr double SHINE = 0.6;
    for (Samples* side : {&sound.left, &sound.right}) {
        // The filter carries state from sample to sample, so each side needs its own.
        Filter shine(Filter::Kind::HighPass);
        shine.Set(SHINE_HERTZ, 0.6);
        for (double& sample : *side) {
            sample += SHINE * shine.Pass(sample);
        }
    }
}

void SetLevel(Stereo& sound, const Piece& piece) {
    double peak = 0;
    for (const Samples* side : {&sound.left, &sound.right}) {
        for (const double sample : *side) {
            peak = std::max(peak, std::abs(sample));
        }
    }
    // An effect is judged by what remains of it above PHONE_BASS_HERTZ, so strong bass doesn't
    // make it count as loud.
    const double loudness = piece.isMusic ? Loudness::Mean(sound) : Loudness::PeakOnPhone(sound);
    const double wanted = FromDecibels((piece.isMusic ? MUSIC_LOUDNESS : EFFECT_LOUDNESS) + piece.level);
    const double highestPeak = FromDecibels(piece.isMusic ? HIGHEST_MUSIC_PEAK : HIGHEST_EFFECT_PEAK);
    // The smaller gain wins: a sound with sharp peaks stays quieter than wanted rather than
    // passing the highest peak. The piece's own level shifts the wanted loudness, but not this
    // limit.
    const double gain = std::min(wanted / loudness, highestPeak / peak);
    for (Samples* side : {&sound.left, &sound.right}) {
        for (double& sample : *side) {
            sample *= gain;
        }
    }
}

/// Cuts the end off where nothing can be heard any more.
void Trim(Stereo& sound) {
    constexpr double SILENCE = -66;
    constexpr double FADE_SECONDS = 0.02;
    const double silence = FromDecibels(SILENCE);
    size_t length = sound.left.size();
    while (length > 0 &&
           std::max(std::abs(sound.left[length - 1]), std::abs(sound.right[length - 1])) < silence) {
        --length;
    }
    // The fade is never longer than the sound, so it can't reach before the first sample. It runs
    // backwards from the end, where the last sample is multiplied by 0.
    const size_t fade = std::min(length, ToSamples(FADE_SECONDS));
    for (Samples* side : {&sound.left, &sound.right}) {
        side->resize(length);
        for (size_t i = 0; i < fade; ++i) {
            (*side)[length - 1 - i] *= static_cast<double>(i) / static_cast<double>(fade);
        }
    }
}

/// The codec smears an attack over the moment before it, and where that is cut off it clicks. So a sound
/// begins with silence, and a loop with its own end.
void LeaveRoomForAttack(Stereo& sound, bool isLooping) {
    constexpr double SILENCE_SECONDS = 0.003;
    constexpr double END_SECONDS = 0.012;
    for (Samples* side : {&sound.left, &sound.right}) {
        if (isLooping) {
            const size_t end = std::min(side->size(), ToSamples(END_SECONDS));
            // The end is moved to the front and not copied, so the loop keeps its length and still
            // runs on smoothly from its last sample to its first.
            std::rotate(side->begin(), side->end() - static_cast<std::ptrdiff_t>(end), side->end());
        } else {
            side->insert(side->begin(), ToSamples(SILENCE_SECONDS), 0);
        }
    }
}

}  // namespace

Stereo Mix(const Piece& piece) {
    Stereo sound = PlayTogether(piece);
    // SetLevel divides by the loudness and the peak, so a silent piece has to leave before it.
    if (Loudness::Mean(sound) == 0) {
        return {};
    }
    const size_t length = std::max(sound.left.size(), sound.right.size());
    sound.left.resize(length);
    sound.right.resize(length);
    if (piece.isLooping) {
        sound = {Closed(sound.left, ToSamples(piece.length)), Closed(sound.right, ToSamples(piece.length))};
    }
    if (piece.isMusic) {
        Brighten(sound);
    } else {
        ToOneSide(sound);
    }
    SetLevel(sound, piece);
    if (!piece.isLooping) {
        Trim(sound);
    }
    LeaveRoomForAttack(sound, piece.isLooping);
    return sound;
}

}  // namespace SoundMaker
